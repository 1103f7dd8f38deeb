import { divination } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Mark, OnDark, RedDot, Sign, Text } from "#kit";
import { NightPlate, StarTitle } from "../_fates";

/** A place for a fate; what lies in it covers the sign. */
const place = (name: string, label: string, x: number, y: number) => (
  <>
    <picture {...divination.place} x={x} y={y} />
    <Sign kind="plus" x={x + 30} y={y + 30} />
    <picture var={name} x={x} y={y} width={106} height={106} mouse />
    <OnDark var={label} x={x - 60} y={y + 114} width={226} align="center" sample={{ text: "10级武曲当空" }} />
  </>
);

/** Two stars move into one pattern. */
export default (
  <Dialog title="运势融合" width={690} height={830}>
    <NightPlate width={610} height={470}>
      <picture var="imgLine" x={125} y={96} width={360} height={230} sample={{ skin: "ui/baseUI/img_xian1.png" }} />
      {place("imgRune", "labName3", 252, 44)}
      {place("imgSkill1", "labName1", 72, 274)}
      {place("imgSkill2", "labName2", 432, 274)}
      <StarTitle text="格 局" x={245} y={8} width={120} fontSize={26} />
      <OnDark text="材料" x={72} y={246} width={106} align="center" fontSize={20} />
      <OnDark text="材料" x={432} y={246} width={106} align="center" fontSize={20} />
      <RedDot var="tips" x={340} y={36} />
      <Mark kind="help" var="btnIntro" x={546} y={18} />
    </NightPlate>
    <Text var="LabText" text="点击上方选择想要的格局，或先放入一个10级运势" color={colors.text} />
    <row var="boxCost" height={44} gap={8}>
      <Text var="costLab" text="消耗" />
      <icon var="icon" width={44} height={44} mouse sample={{ resID: "702201.png" }} />
      <html var="html" width={150} height={30} fontSize={26} sample={{ html: "35/20" }} />
    </row>
    <Btn var="btnComp" label="融 合" size="wide" />
  </Dialog>
);
