/** The notices that the demo bundle takes. */
export const ACGDemoNotice = { START_LOGIN: "startLogin" } as const;
