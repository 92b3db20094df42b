import type { Plugin } from 'vite'

/**
 * Moves the links to the styles to the end of the page. In the head, they would keep the page white until they have loaded,
 * or for good if they never do. So the text that a page shows while it starts is painted first. Pages without one stay as they are:
 * the iPhone's engine would draw them without their styles.
 */
export const paintFirst: Plugin = {
  name: 'paint-first',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler(page) {
      if (!page.includes('class="starting"')) return page
      const styles = / *<link rel="stylesheet".*\n/g
      const links = (page.match(styles) ?? []).map(link => link.replace('<link', `<link onerror="this.className = 'lost'"`))
      return page.replace(styles, '').replace(/ *<\/body>/, end => links.join('') + end)
    },
  },
}
