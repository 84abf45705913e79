import { dirname, relative, resolve } from 'node:path';
import ts from 'typescript';

const endings = ['.ts', '.tsx', '/index.ts', '/index.tsx'];

/** What has been read, by the compiler's program: an editor gets another one after each change. */
const known = new WeakMap();

/** The project's files that a file imports, be it only for their types. */
function getImports(program, file) {
  if (!known.has(program)) known.set(program, new Map());
  const imports = known.get(program);
  if (!imports.has(file)) {
    const { importedFiles } = ts.preProcessFile(program.getSourceFile(file).text);
    const paths = importedFiles
      .filter(({ fileName }) => fileName.startsWith('.'))
      .flatMap(({ fileName }) => endings.map((end) => resolve(dirname(file), fileName + end)));
    const found = paths.filter((path) => program.getSourceFile(path));
    imports.set(file, found);
  }
  return imports.get(file);
}

/** The shortest way from a file through imports back to itself. */
function findCircle(program, file) {
  const ways = [[file]];
  const seen = new Set();
  for (const way of ways) {
    for (const next of getImports(program, way.at(-1))) {
      if (next === file) return [...way, file];
      if (!seen.has(next)) ways.push([...way, next]);
      seen.add(next);
    }
  }
  return undefined;
}

/** A lint rule against files that import each other in a circle. */
export const circleRule = {
  meta: { type: 'problem', schema: false },
  create: ({ cwd, filename, sourceCode, report }) => ({
    Program(node) {
      const circle = findCircle(sourceCode.parserServices.program, filename);
      if (!circle) return;
      const names = circle.map((file) => relative(cwd, file)).join(' > ');
      const advice = 'Move what they share into one that needs none of the others.';
      report({ node, message: `These files import each other: ${names}. ${advice}` });
    },
  }),
};
