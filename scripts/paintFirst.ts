import type { Plugin } from 'vite'

/** What a page says while it starts stands before its styles: in the head, they would keep it white until they have come, or for good. */
export const paintFirst: Plugin = {
  name: 'paint-first',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler(page) {
      const styles = / *<link rel="stylesheet".*\n/g
      const links = (page.match(styles) ?? []).map(link => link.replace('<link', `<link onerror="this.className = 'lost'"`))
      return page.replace(styles, '').replace(/ *<\/body>/, end => links.join('') + end)
    },
  },
}
