import { loader } from "../load/Loader";
import { report } from "../report";
import { forgetWidths } from "./measure";

/** The families that come with the program, and the addresses of their files. */
export const fontFiles = { Body: "font/body.woff2", Title: "font/title.woff2" };

/** Fetches the program's fonts; to be waited for before the first text. Without them texts show in the device's own. */
export async function loadFonts(): Promise<void> {
  const fetches = Object.entries(fontFiles).map(([family, url]) =>
    loader.source.fontFace(loader.addressOf(url), family).catch(report),
  );
  await Promise.all(fetches);
  forgetWidths();
}
