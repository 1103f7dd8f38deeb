// What the commands share: installing what is missing, running a program, finding a browser.
import { spawn, spawnSync } from "node:child_process";
import { createHash } from "node:crypto";
import { existsSync, readFileSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";

export const root = dirname(dirname(fileURLToPath(import.meta.url)));

/** Where the tools begin. Their short names in node_modules/.bin can't be started everywhere. */
const tools = {
  biome: "@biomejs/biome/bin/biome",
  "playwright-core": "playwright-core/cli.js",
  tsc: "typescript/bin/tsc",
  vitest: "vitest/vitest.mjs",
};

export const fileOf = tool => join(root, "node_modules", tools[tool]);

/** Runs a program to its end and gives its exit code; its output goes to the terminal. */
export function run(command, args, options = {}) {
  const done = spawnSync(command, args, { cwd: root, stdio: "inherit", ...options });
  if (done.error) throw done.error;
  return done.status ?? 1;
}

/** Runs an installed tool, such as tsc or vitest. */
export const tool = (name, ...args) => run(process.execPath, [fileOf(name), ...args]);

/** Runs a TypeScript file of this project in Node.js. */
export const script = (file, ...args) => run(process.execPath, ["--import", "tsx", file, ...args]);

/** Runs a JavaScript file beside others; gives whether it went well. */
export const startNode = file =>
  new Promise(resolve => {
    spawn(process.execPath, [file], { cwd: root, stdio: "inherit" }).on("close", code => resolve(code === 0));
  });

export function startScript(file, ...args) {
  return spawn(process.execPath, ["--import", "tsx", file, ...args], {
    cwd: root,
    stdio: ["inherit", "inherit", "inherit", "ipc"],
  });
}

/** Ends with a plain word where Node.js is too old for the packages. */
function checkNode() {
  const [major, minor] = process.versions.node.split(".").map(Number);
  if (major > 20 || (major === 20 && minor >= 19)) return;
  console.error(`Node.js ${process.versions.node} is too old. Install 20.19 or newer from https://nodejs.org`);
  process.exit(1);
}

/** Installs the packages of the lock file unless exactly these are installed already, for this Node.js. */
export function installPackages() {
  checkNode();
  const lock = createHash("sha256")
    .update(readFileSync(join(root, "package-lock.json")))
    .digest("hex");
  const wanted = [lock, process.platform, process.arch, process.versions.modules].join(" ");
  const mark = join(root, "node_modules", ".installed");
  if (existsSync(mark) && readFileSync(mark, "utf8") === wanted) return;
  console.log("Installing packages...");
  const code = run("npm ci --include=dev --no-audit --no-fund", [], { shell: true });
  if (code !== 0) process.exit(code);
  writeFileSync(mark, wanted);
}

const browserNames = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable", "chrome", "msedge"];
const browserFiles = [
  "/Applications/Google Chrome.app/Contents/MacOS/Google Chrome",
  "/Applications/Chromium.app/Contents/MacOS/Chromium",
  "C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe",
  "C:\\Program Files (x86)\\Google\\Chrome\\Application\\chrome.exe",
];

function findBrowser() {
  if (process.env.CHROME) return process.env.CHROME;
  const folders = (process.env.PATH ?? "").split(process.platform === "win32" ? ";" : ":");
  const onPath = folders.flatMap(folder => browserNames.map(name => join(folder, name)));
  return [...onPath, ...browserFiles].find(existsSync);
}

/** The browser that the tests drive, installed when the machine has none; sets CHROME for the programs started next. */
export async function needBrowser() {
  let file = findBrowser();
  if (!file && process.getuid?.() === 0 && existsSync("/usr/bin/apt-get")) {
    console.log("Installing Chromium...");
    run("apt-get", ["update", "-qq"]);
    run("apt-get", ["install", "-y", "-qq", "--no-install-recommends", "chromium"], {
      env: { ...process.env, DEBIAN_FRONTEND: "noninteractive" },
    });
    file = findBrowser();
  }
  if (!file && tool("playwright-core", "install", "chromium") === 0) {
    const { chromium } = await import("playwright-core");
    if (existsSync(chromium.executablePath())) file = chromium.executablePath();
  }
  if (!file) {
    console.error("No browser found. Install Chromium or Chrome, or set CHROME to the path of its program.");
    process.exit(1);
  }
  process.env.CHROME = file;
}
