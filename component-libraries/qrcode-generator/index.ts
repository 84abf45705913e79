export { QuenbriskQrcodeGenerator } from './QuenbriskQrcodeGenerator';
