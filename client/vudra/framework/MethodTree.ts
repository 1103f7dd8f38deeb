import { guard } from "#engine/report";
import { Logger } from "../tools/log/Logger";
import { Queue } from "../tools/Queue";
import type { Bundle } from "./Bundle";
import type { IQuestQueue } from "./IQuestQueue";
import type { ServiceQuest } from "./ServiceQuest";

/** A function that a leader offers to other bundles. */
export interface Service {
  alias: string;
  service: ServiceFunction;
}

/** Takes a call and answers it, now or later, through the context of its leader. */
export type ServiceFunction = (quest: ServiceQuest) => void;

/** The services of all bundles, the calls that wait for them, and the answers that wait for the callers. */
export class MethodTree implements IQuestQueue {
  private _methods = new Map<string, { service: ServiceFunction; owner: Bundle }>();
  private _quests = new Queue<ServiceQuest>();
  private _answers = new Queue<{ quest: ServiceQuest; value: unknown }>();
  /** Calls that were executed and not yet answered. */
  private _open = new Set<ServiceQuest>();

  hasMethod(alias: string): boolean {
    return this._methods.has(alias);
  }

  getMethod(alias: string): ServiceFunction | undefined {
    return this._methods.get(alias)?.service;
  }

  /** The bundle that offers the service. */
  getMethodOwner(alias: string): Bundle | undefined {
    return this._methods.get(alias)?.owner;
  }

  /** The services of a totem. */
  getOwnerMethods(totem: string): string[] {
    return [...this._methods].filter(([, { owner }]) => owner.getTotem() === totem).map(([alias]) => alias);
  }

  addMethod(alias: string, service: ServiceFunction, owner: Bundle): void {
    this._methods.set(alias, { service, owner });
  }

  /** Only who knows the registered function can take it away. */
  removeMethod(alias: string, service: ServiceFunction): void {
    if (this.getMethod(alias) === service) this._methods.delete(alias);
  }

  /** A call that waits already is not made twice. */
  addQuest(quest: ServiceQuest): void {
    if (!this._quests.some(waiting => waiting.equals(quest))) this._quests.push(quest);
  }

  returnQuest(quest: ServiceQuest, value: unknown): void {
    this._answers.push({ quest, value });
  }

  get queueLen(): number {
    return this._quests.length + this._answers.length;
  }

  /** Makes one call and brings one answer, which waited before that call was made. */
  nextQueue(): void {
    const quest = this._quests.take();
    const answer = this._answers.take();
    if (quest) this.executeQuest(quest);
    if (answer) this.executeReturn(answer.quest, answer.value);
  }

  executeQuest(quest: ServiceQuest): void {
    this._open.add(quest);
    const method = this._methods.get(quest.getService());
    if (method) guard(method.owner, method.service, quest);
    else Logger.getMe().error(`调用的函数未注册！[${quest.getOwner()}::${quest.getService()}]`);
  }

  /** A call has one answer; further ones are dropped. */
  executeReturn(quest: ServiceQuest, value: unknown): void {
    if (!this._open.delete(quest)) return;
    guard(quest, quest.callback, value);
    quest.clear();
  }
}
