export const NumpadPanel = () => null;
