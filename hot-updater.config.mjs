/** Required by prebuild only. At run time the application reads the update manifest itself. */
export default { updateStrategy: 'appVersion' };
