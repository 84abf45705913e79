// A test fails on any error or warning that it does not expect (by replacing the method itself).
for (const level of ['error', 'warn']) {
  const fail = (...message) => {
    throw new Error(`Unexpected console.${level}: ${message.join(' ')}`);
  };
  beforeEach(() => {
    console[level] = fail;
  });
}
