import { SysRef } from "#sys/SysRef";

/** How the robot of a tier is shown among players. */
export function robotFace(tier: number): { szName: string; lev: number; icon: string; playVal: number } {
  const row = SysRef.zhuwang.getRobotTplById(tier);
  const playVal = SysRef.zhuwang.getTplByRankId(tier)?.rankPoints ?? 0;
  return { szName: row?.name ?? "", lev: row?.lev ?? 0, icon: row ? `${row.headIcon}.png` : "", playVal };
}
