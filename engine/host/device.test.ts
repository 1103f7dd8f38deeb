/*
 * Gives `readDevice` the names that browsers send, with a number of touch points, and compares the
 * flags that come out true with a list of words. A row holds a title, the browser's name, the
 * touch points and the expected flags, parted by spaces. The two Macs have the same name and
 * differ only in their touch points.
 */
import { expect, test } from "vitest";
import { readDevice } from "./device";

const webkit = "AppleWebKit/605.1.15 (KHTML, like Gecko)";
const chrome = "AppleWebKit/537.36 (KHTML, like Gecko) Chrome/120.0.0.0";

test.each([
  ["a PC", `Mozilla/5.0 (Windows NT 10.0; Win64; x64) ${chrome} Safari/537.36`, 0, "pc"],
  ["a Mac", `Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) ${webkit} Version/17.0 Safari/605.1.15`, 0, "pc safari"],
  ["an Android phone", `Mozilla/5.0 (Linux; Android 13; Pixel 7) ${chrome} Mobile Safari/537.36`, 5, "android mobile"],
  [
    "an iPhone",
    `Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) ${webkit} Version/17.0 Mobile/15E148 Safari/604.1`,
    5,
    "iOS iPhone mobile safari",
  ],
  [
    "a tablet that calls itself a Mac",
    `Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) ${webkit} Version/17.0 Safari/605.1.15`,
    5,
    "iOS iPad mobile safari",
  ],
  [
    "a phone of which the name says several systems",
    `Mozilla/5.0 (Windows Phone 10.0; Android 6.0.1; Lumia) ${chrome} Mobile Safari/537.36 Edge/15.15063`,
    5,
    "windowsPhone mobile",
  ],
  [
    "a browser inside an app",
    `Mozilla/5.0 (Linux; Android 10; MI 9) ${chrome} MQQBrowser/6.2 TBS/045738 Mobile Safari/537.36 QQ/8.8.0.5665`,
    5,
    "android mobile mqqBrowser mobileQQ",
  ],
])("%s is known by its name", (_name, agent, touchPoints, expected) => {
  const device = readDevice(agent, touchPoints);
  // Keeps the names of the true flags.
  const is = Object.keys(device).filter(key => device[key as keyof typeof device]);
  expect(is).toEqual(expect.arrayContaining(expected.split(" ")));
  // `arrayContaining` lets further flags pass; the equal length rules them out.
  expect(is).toHaveLength(expected.split(" ").length);
});
