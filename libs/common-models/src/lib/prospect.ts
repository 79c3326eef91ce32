/** Creation of a prospect: nothing is sent with it. */
export type ProspectCreationModel = Record<string, never>;
