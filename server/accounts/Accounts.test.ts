import { beforeEach, expect, it, vi } from "vitest";
import { openDatabase } from "../database";
import { Accounts } from "./Accounts";
import { isPassword } from "./passwords";

vi.mock("./passwords", async load => {
  const passwords = await load<typeof import("./passwords")>();
  return { ...passwords, isPassword: vi.fn(passwords.isPassword) };
});

let accounts: Accounts;

beforeEach(async () => {
  accounts = new Accounts(openDatabase(":memory:"));
  const { user, secret } = accounts.addGuest();
  await accounts.bind([secret], user.openid, "wanderer", "sunrise88");
});

const login = (name: string, password: string, client: string): Promise<string> =>
  accounts.login(name, password, client).then(
    () => "ok",
    error => error.message,
  );

it("lets only who guesses wait, not the owner", async () => {
  const guesses = [];
  for (let i = 0; i < 6; i++) guesses.push(await login("wanderer", `guess${i}`, "stranger"));
  expect(guesses).toEqual([...Array(5).fill("账号或密码错误"), "错误次数太多，请10分钟后再试"]);
  expect(await login("wanderer", "sunrise88", "stranger")).toBe("错误次数太多，请10分钟后再试");
  expect(await login("wanderer", "sunrise88", "owner")).toBe("ok");
});

it("lets nobody guess for ever from one address after the other", async () => {
  vi.mocked(isPassword).mockResolvedValue(false);
  const guesses = new Set<string>();
  for (let address = 0; address < 1000; address++) guesses.add(await login("wanderer", "guess", `${address}`));
  vi.mocked(isPassword).mockReset();
  expect([...guesses]).toEqual(["账号或密码错误", "错误次数太多，请10分钟后再试"]);
});

it("doesn't look for names that can't be", async () => {
  for (let i = 0; i < 10; i++) expect(await login("x".repeat(60_000), "guess", "stranger")).toBe("账号或密码错误");
});

it("takes as long for names that nobody has", async () => {
  const works = [];
  for (const name of ["wanderer", "stranger", "YKZH1234567"]) {
    vi.mocked(isPassword).mockClear();
    expect(await login(name, "guess", "stranger")).toBe("账号或密码错误");
    works.push(vi.mocked(isPassword).mock.calls.length);
  }
  expect(works).toEqual([1, 1, 1]);
});
