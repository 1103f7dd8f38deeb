import type { AvatarSide } from "#client/game/acg/logic/world";
import type { BundleContextAbstract } from "#client/vudra/framework/BundleContextAbstract";
import { Leader } from "#client/vudra/framework/Leader";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { findClass } from "#client/vudra/tools/classes";
import { create } from "#engine/create";

type ProxyClass = new (leader: ACGAvatar, context: BundleContextAbstract) => AvatarSide & ProxySide;

/** What the leader itself asks of the proxy. */
interface ProxySide {
  execute(notice: TotemNotice): void;
}

/** Leads the avatar bundle. The creatures themselves are the proxy's, which comes with the game-play classes. */
export class ACGAvatar extends Leader {
  private static _instance?: ACGAvatar;

  avatarProxy: (AvatarSide & ProxySide) | null = null;

  constructor(context: BundleContextAbstract, level = 0) {
    super(context, level);
    ACGAvatar._instance = this;
  }

  static getInstance(): ACGAvatar | undefined {
    return ACGAvatar._instance;
  }

  override getLeaderNoticeList(): readonly string[] {
    return [
      ...["createMaster", "createMudule", "removeMudule", "changeTypeMudule", "layerInitialize", "attackCret"],
      ...["changeAlpha", "avatarRoleRelive", "avatarRoleBeaten", "cpp_0x0909", "cpp_0x020b", "cpp_0x051a"],
      ...["cpp_0x0738", "cpp_0x02a2", "cpp_0x0693", "2.57x", "gamePlayLoaded", "avatarShouHouShenFuOpen"],
    ];
  }

  override execute(notice: TotemNotice): void {
    if (notice.getName() === "gamePlayLoaded") this.makeProxy();
    else this.avatarProxy?.execute(notice);
  }

  private makeProxy(): void {
    const AvatarProxy = findClass("gamePlay.proxys.avatarImpl.AvatarProxy") as unknown as ProxyClass | undefined;
    if (AvatarProxy) this.avatarProxy = create(AvatarProxy, this, this.context);
    else this.logger.info("no creatures are drawn: AvatarProxy is not there");
  }
}
