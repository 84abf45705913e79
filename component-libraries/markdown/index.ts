export { MarkdownRenderer } from './MarkdownRenderer';
