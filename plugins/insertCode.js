const { CodeGenerator } = require('expo/config-plugins');

/** Puts code into a file of the Android project: before the anchor's line, or `offset` lines below. */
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
