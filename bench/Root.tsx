import { useEffect, useState } from 'react';
import { Root as Runtime, type RootInputs } from '../lib/shell/Root';
import { answerInPage } from './answerInPage';
import { HandwrittenApp } from './handwritten/HandwrittenApp';
import { StoreDoor } from './StoreDoor';

const isHandwritten = location.search === '?handwritten';

/** What is measured: the page that the runtime draws, or the one written by hand. */
export function Root(inputs: RootInputs) {
  const [isReady, setReady] = useState(false);
  useEffect(() => void answerInPage().then(() => setReady(true)), []);

  if (!isReady) return null;
  const libraries = { ...inputs.libraries, bench: { StoreDoor } };
  return isHandwritten ? <HandwrittenApp /> : <Runtime {...inputs} libraries={libraries} />;
}
