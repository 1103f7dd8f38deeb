/** The families that come with the program, and the addresses of their files. */
export const fontFiles = { Body: "font/body.woff2", Title: "font/title.woff2" };
