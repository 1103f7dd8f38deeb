import { colors, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { OnDark } from "#kit";

/** The package of the war's cells. */
export const battle = "gamePlay.proxys.renderImpl.sysImple.Managers.clan.battle";

export const picture = (name: string): string => `ui/guildWar/${name}.png`;

type FactProps = Omit<Common, "sample"> & { text: string; sample: string; width?: number };

/** A value under what it is called, on dark ground. */
export const Fact = ({ text, var: name, sample, width = 214, ...props }: FactProps) => (
  <box width={width} height={62} {...props}>
    <OnDark text={text} width={width} align="center" fontSize={sizes.small} color={colors.gold} />
    <OnDark var={name} y={28} width={width} align="center" sample={{ text: sample }} />
  </box>
);
