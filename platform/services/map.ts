import { need, type Routes } from '../service'
import { areaNamed } from '../stores/areas'

/** The stand-in's map knows a few streets. The phone stands in the first. */
const streets = (
  [
    ['武侯区', '武侯祠大街', 104.0494, 30.6484],
    ['南京市鼓楼区', '中山北路', 118.7765, 32.0724],
    ['徐州市鼓楼区', '中山北路', 117.1922, 34.2944],
    ['海淀区', '莲花池东路', 116.3314, 39.8974],
  ] as const
).map(([district, street, lng, lat]) => ({ area: areaNamed(district), street, lng, lat }))

function addressAt(lng: number, lat: number) {
  const distanceTo = (point: { lng: number; lat: number }) => Math.hypot(point.lng - lng, point.lat - lat)
  const nearest = streets.reduce((best, street) => (distanceTo(street) < distanceTo(best) ? street : best))
  const { area, street } = nearest
  const streetNumber = `${18 + (Math.round(distanceTo(nearest) * 20_000) % 900)}号`
  return {
    address: area.fullName + street + streetNumber,
    addressComponents: { province: area.province, city: area.city, district: area.county, street, streetNumber },
  }
}

/** The map service's script, with squared paper for a map. It reaches the page as text, so it uses nothing from outside itself. */
function script() {
  const DEGREES_PER_PX = 0.00002
  const ask = (path: string, answer: (found: unknown) => void) =>
    void fetch(`/outside/map/${path}`).then(reply => (reply.ok ? reply.json() : null)).catch(() => null).then(answer)

  function Point(this: object, lng: number, lat: number) {
    Object.assign(this, { lng, lat })
  }

  function Map(this: object, box: HTMLElement) {
    const events = new EventTarget()
    let centre = { lng: 0, lat: 0 }
    let zoom = 16
    let finger: PointerEvent | undefined
    const lines = (side: string) => `linear-gradient(to ${side}, #fff 6px, transparent 0) 0 0 / 72px 72px`
    Object.assign(box.style, { background: `${lines('right')}, ${lines('bottom')}, #e3ebe4`, touchAction: 'none' })
    box.onpointerdown = event => void (finger = event)
    box.onpointermove = event => {
      if (!finger) return
      const { lng, lat } = centre
      centre = { lng: lng - (event.x - finger.x) * DEGREES_PER_PX, lat: lat + (event.y - finger.y) * DEGREES_PER_PX }
      box.style.backgroundPosition = `${(-centre.lng / DEGREES_PER_PX) % 72}px ${(centre.lat / DEGREES_PER_PX) % 72}px`
      finger = event
    }
    box.onpointerup = () => {
      finger = undefined
      events.dispatchEvent(new Event('dragend'))
    }
    Object.assign(this, {
      centerAndZoom: (point: typeof centre, level: number) => ([centre, zoom] = [point, level]),
      getCenter: () => centre,
      getZoom: () => zoom,
      addOverlay: (marker: HTMLElement) => box.append(marker),
      disableDragging: () => (box.onpointerdown = null),
      addEventListener: events.addEventListener.bind(events),
    })
  }

  /** It stands in the middle, where the app puts every marked point. */
  function Marker() {
    const pin = document.createElement('i')
    pin.style.cssText = 'position:absolute;inset:0;width:22px;height:22px;margin:auto;border:7px solid #e02d24;border-radius:50% 50% 0;background:#fff;rotate:45deg'
    return pin
  }

  class Geolocation {
    getCurrentPosition(answer: (found: unknown) => void) {
      ask('here', answer)
    }
  }

  class Geocoder {
    getLocation({ lng, lat }: { lng: number; lat: number }, answer: (found: unknown) => void) {
      ask(`address?lng=${lng}&lat=${lat}`, answer)
    }
  }

  /** Squared paper has nothing to find. */
  class LocalSearch {
    search() {}
  }

  Object.assign(window, { BMap: { Point, Map, Marker, Geolocation, Geocoder, LocalSearch } })
}

export const routes: Routes = {
  'GET /outside/map/getscript': () => ({ type: 'text/javascript', body: Buffer.from(`(${script})()`) }),
  'GET /outside/map/here': () => ({ body: { point: { lng: streets[0]!.lng, lat: streets[0]!.lat } } }),
  'GET /outside/map/address': ({ query }) => {
    const { lng, lat } = need(query, 'lng', 'lat')
    return { body: addressAt(Number(lng), Number(lat)) }
  },
}
