import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import { defineConfig } from 'vitest/config'
import { platformServer } from './platform/server'

const at = (path: string) => fileURLToPath(new URL(path, import.meta.url))

export default defineConfig({
  root: at('./pages'),
  envDir: at('.'),
  cacheDir: at('./.vite'),
  publicDir: at('./pages/public'),
  resolve: { alias: { '@': at('./src') } },
  plugins: [vue(), platformServer()],
  server: { fs: { allow: [at('.')] } },
  build: {
    outDir: at('./dist'),
    emptyOutDir: true,
    target: ['chrome92', 'safari15.4'],
    rollupOptions: {
      input: {
        index: at('./pages/index.html'),
        framework: at('./pages/framework.html'),
      },
    },
  },
  test: {
    root: at('.'),
    include: ['{src,platform}/**/*.test.ts'],
    environment: 'happy-dom',
  },
})
