/** The services that the display bundle offers. */
export const DisplayMasterService = { GET_UI_POINT: "getUIPoint" } as const;
