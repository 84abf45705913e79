const { CodeGenerator } = require('expo/config-plugins');

/** Puts code into a file of the Android project: before the line with the anchor, or `offset` further down. */
exports.insertCode =
  (withFile, { tag, anchor, offset = 0, code }) =>
  (config) =>
    withFile(config, (project) => {
      const { contents } = CodeGenerator.mergeContents({
        tag,
        anchor,
        offset,
        comment: '//',
        src: project.modResults.contents,
        newSrc: code,
      });
      project.modResults.contents = contents;
      return project;
    });
