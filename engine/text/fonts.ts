import { loader } from "../load/Loader";
import { fontFiles, fontParts, forgetWidths } from "./measure";

/** The parts behind a font are asked only for these: Chinese characters. */
const han = "U+3400-9FFF";

/** Every screen needs its part, so that comes before anybody asks. */
const soonNeeded = "Screens";

/** Loads the fonts. Until they are there, texts show in the device's own. */
export async function loadFonts(): Promise<void> {
  const fonts = Object.entries(fontFiles);
  await Promise.all(fonts.map(([, url]) => loader.get(url)));
  forgetWidths();
  if (typeof document === "undefined") return;
  for (const [family, url] of fonts)
    for (const part of fontParts) {
      const address = loader.addressOf(url.replace(".", `${part}.`));
      loader.source.fontFace(address, family + part, han).then(forgetWidths, () => {});
    }
  loader.whenQuiet(async () => {
    for (const [family] of fonts) await document.fonts.load(`16px ${family}${soonNeeded}`, "一").catch(() => undefined);
  });
}
