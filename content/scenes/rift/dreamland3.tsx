/*
 * Places hero and foe on one picture, each with a life bar below, and puts the party, the switch
 * for skipping and the button to fight underneath. HeroFacts has the same origin as imgMyIcon and
 * comes after it, so level and stars lie over the portrait. The party is scaled by 0.9 because its
 * 702 would not fit the tray's 660; scaled it takes about 632.
 */
import { battle, titles } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, Dialog, Frame, OnDark, Sign, Text } from "#kit";
import { dream, Foe, HeroFacts, Party } from "./_dreamland";

/**
 * Size of the plate; the life inside is 6 narrower and begins 3 further right, which leaves a rim
 * at both ends.
 */
const bar = { width: 160, height: 16 } as const;

/**
 * Despite its label, name is set as var, so the scene reaches the bars as progMyHP and progFoeHP.
 * The x is the plate's left edge: 60 + 80 = 140 is also the middle of the hero's portrait, 87 +
 * 53.
 */
const Life = ({ name, x }: { name: string; x: number }) => (
  <>
    <picture {...battle.barPlate} {...bar} x={x} y={206} sizeGrid="0,8,0,8" />
    <bar {...battle.life} var={name} x={x + 3} y={208} width={bar.width - 6} height={12} sample={{ value: 0.7 }} />
  </>
);

/** One hero against one foe. */
export default (
  <Dialog title="挑战" width={730} height={640} gap={14}>
    <box width={680} height={262}>
      <picture {...dream("img_mengyuan", 680, 262)} />
      <box var="imgMyIcon" x={87} y={70} width={106} height={106}>
        <icon visible={false} width={106} height={106} sample={{ resID: "20104.png", visible: true }} />
      </box>
      <HeroFacts var="boxCard1" x={87} y={70} />
      <Life name="progMyHP" x={60} />
      <picture {...battle.versus} x={292} y={86} />
      <box var="imgFoeIcon" x={487} y={70} width={106} height={106} />
      <Foe var="boxCard2" x={476} y={58} />
      <Life name="progFoeHP" x={460} />
      <picture skin={titles.purse.skin} sizeGrid={titles.purse.sizeGrid} x={42} y={12} width={196} height={40}>
        <Sign kind="fight" x={6} y={0} />
        <OnDark
          var="labSelectedCP"
          x={44}
          width={140}
          height={40}
          align="center"
          valign="middle"
          font={fonts.title}
          fontSize={sizes.text}
          color={colors.gold}
          sample={{ text: "15820" }}
        />
      </picture>
    </box>
    <Frame kind="tray" width={660} height={146}>
      <Party var="listFellows" x={14} y={12} scale={0.9} />
    </Frame>
    <row width={640} justify="between">
      <row gap={8}>
        <check var="stateNoCombat" skin="ui/baseUI/check.png" width={42} height={42} stateNum={2} />
        <Text text="跳过战斗" />
      </row>
      <Btn var="btnChlg" label="挑 战" />
    </row>
  </Dialog>
);
