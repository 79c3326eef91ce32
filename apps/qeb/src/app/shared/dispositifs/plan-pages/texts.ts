/** The namespaces of all pages of a plan; some of their texts are translated in code. */
export const TEXTS = ['dispositif', 'prime', 'versement', 'vuxo-core:vuxo'];
