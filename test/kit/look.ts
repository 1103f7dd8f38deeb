// Takes a picture of a page: node --import tsx test/kit/look.ts http://127.0.0.1:8080/ out.png [width height] [ms]
import { launchBrowser, openPhone } from "./browser";

const [url, file = "look.png", width = "375", height = "667", wait = "1500"] = process.argv.slice(2);
const browser = await launchBrowser();
const { page, errors } = await openPhone(browser, { width: Number(width), height: Number(height) });
await page.goto(url);
await page.waitForTimeout(Number(wait));
await page.screenshot({ path: file });
if (errors.length) console.log(errors.join("\n"));
await browser.close();
