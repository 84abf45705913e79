import { onFirstUse } from '../shared/onFirstUse';

// Setting up the parser would take a tenth of the app's start.
export const MarkdownRenderer = onFirstUse(() => require('./MarkdownRenderer').MarkdownRenderer);
