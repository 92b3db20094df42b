/*
 * Serves the advertising page shown at launch, open to callers without a session.
 */
import { anonymous, legacyOk, need, type Routes } from '../service'

/**
 * Goes out inside a data URL, which is why it is encoded there: a bare # in the colours would cut
 * the URL short.
 */
const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 390 780"><defs><linearGradient id="sky" x2="0" y2="1">
<stop stop-color="#0f6eea"/><stop offset="1" stop-color="#7fc4ff"/></linearGradient></defs><rect width="390" height="780" fill="url(#sky)"/>
<circle cx="195" cy="330" r="90" fill="#fff"/><path d="M180 270h30v45h45v30h-45v45h-30v-45h-45v-30h45z" fill="#0f6eea"/>
<text x="195" y="500" fill="#fff" font-size="30" text-anchor="middle" font-family="sans-serif">好药到基层</text></svg>`

export const routes: Routes = {
  'GET /api_basedata/HomePage/GetAdvertisingPage': anonymous(({ query }) => {
    need(query, 'codes', 'enumTerminalType')
    return legacyOk([{ MediaURL: `data:image/svg+xml,${encodeURIComponent(picture)}` }])
  }),
}
