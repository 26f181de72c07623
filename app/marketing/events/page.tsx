export { default } from '#app/frame/shell/unbuilt-page.tsx';
