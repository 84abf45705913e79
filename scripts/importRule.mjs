import { dirname, relative, resolve, sep } from 'node:path';

const isInside = (path, place) => path === place || path.startsWith(`${place}/`);

/** A file as the table of layers names it: from the project's root, without its ending. */
const getPath = (root, file) =>
  relative(root, file)
    .replaceAll(sep, '/')
    .replace(/(\.native)?\.tsx?$/, '');

/**
 * A lint rule that keeps a layer to what it may import. Its option is a table: a folder or file, to
 * what it `may` import besides itself, and what to do `instead`. The first row that fits holds.
 */
export const importRule = {
  meta: { type: 'problem', schema: false },
  create({ cwd, filename, options: [layers], report }) {
    const file = getPath(cwd, filename);
    const name = Object.keys(layers).find((layer) => isInside(file, layer));
    if (!name) return {};
    const { may, instead } = layers[name];

    function check(source) {
      if (typeof source?.value !== 'string' || !source.value.startsWith('.')) return;
      const path = getPath(cwd, resolve(dirname(filename), source.value));
      // Importing a folder means its index.
      if ([name, ...may].some((place) => isInside(path, place) || place === `${path}/index`))
        return;
      report({ node: source, message: `${name} may not import ${path}. ${instead}` });
    }
    return {
      'ImportDeclaration, ImportExpression, ExportAllDeclaration, ExportNamedDeclaration': (node) =>
        check(node.source),
      'CallExpression[callee.name="require"]': (node) => check(node.arguments[0]),
    };
  },
};
