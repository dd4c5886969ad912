// A busy machine may keep a test waiting, above all the first one of a file.
export default { test: { testTimeout: 20_000 } };
