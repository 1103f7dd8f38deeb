import { createHash } from "node:crypto";

/** Small scripts that stand in a page itself. */
const inlineScripts = /<script>(.*?)<\/script>/gs;

const hashOf = (script: string): string => `'sha256-${createHash("sha256").update(script).digest("base64")}'`;

/** For all answers: nothing is taken for a program that isn't one, and no other site learns or frames what is here. */
export const commonHeaders = {
  "X-Content-Type-Options": "nosniff",
  "Referrer-Policy": "same-origin",
  "Cross-Origin-Resource-Policy": "same-origin",
};

/**
 * What a page may load and run: only what comes from here.
 * @param page its text
 * @param host of this server, as the browser knows it
 */
export function pagePolicy(page: string, host: string): string {
  const scripts = Array.from(page.matchAll(inlineScripts), ([, script]) => hashOf(script));
  const rules = {
    "default-src": ["'self'"],
    // the codec of the messages and the shaders write functions of their own
    "script-src": ["'self'", "'unsafe-eval'", ...scripts],
    "style-src": ["'self'", "'unsafe-inline'"],
    "img-src": ["'self'", "data:", "blob:"],
    "media-src": ["'self'", "data:", "blob:"],
    "font-src": ["'self'", "data:"],
    "connect-src": ["'self'", "data:", "blob:", `ws://${host}`, `wss://${host}`],
    "worker-src": ["'self'", "blob:"],
    "object-src": ["'none'"],
    "base-uri": ["'none'"],
    "form-action": ["'self'"],
    "frame-ancestors": ["'self'"],
  };
  return Object.entries(rules)
    .map(([name, sources]) => `${name} ${sources.join(" ")}`)
    .join("; ");
}
