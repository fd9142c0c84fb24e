/** Updates are published as a list of bundles that the application reads itself; only the build asks for this. */
export default { updateStrategy: 'appVersion' };
