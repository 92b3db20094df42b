/**
 * The web resource cache. Whoever hosts the web build registers this worker and fills the caches: the pages' requests are
 * answered from them first, and the caches of one resource version are dropped on request.
 */
self.addEventListener('fetch', event => event.respondWith(answer(event.request)))

self.addEventListener('message', event => {
  if (event.data?.type === 'delcache') event.waitUntil(dropCaches(event.data.version))
})

const answer = async request => (await caches.match(request)) ?? fetch(request)

async function dropCaches(version) {
  console.log('删除缓存信息', version)
  const names = (await caches.keys()).filter(name => name.includes(version))
  const deleteCaches = await Promise.all(names.map(name => caches.delete(name))).catch(() => [])
  for (const page of await self.clients.matchAll()) page.postMessage({ type: 'delcache', deleteCaches })
}
