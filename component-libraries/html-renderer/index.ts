export { QuenbriskHTMLRenderer } from './QuenbriskHTMLRenderer';
