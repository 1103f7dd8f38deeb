import { heroes, heroSigns } from "#builder/art/names";
import { Btn, Dialog, Frame, HeroChoice, Sign } from "#kit";

/** All camps, then the seven as screens list them. */
const signs = [7, 1, 0, 2, 3, 4, 5, 9];

/** The heroes among whom a player chooses the one whom he wants most. */
export default (
  <Dialog title="英雄选择" titleVar="labPanelTitle" width={690} height={860} close={false}>
    <tabs var="tabType" width={608} height={72} space={6}>
      {signs.map((sign, index) => (
        <choice var={`box${index}`} name={`box${index}`} {...heroes.camp} x={index * 76} y={0} width={70} height={72}>
          <picture {...heroSigns.emblems[sign]} x={9} y={8} width={52} height={52} />
        </choice>
      ))}
    </tabs>
    <Frame kind="tray" width={620} height={530}>
      <list
        var="listFmt"
        x={26}
        y={20}
        width={568}
        height={490}
        repeatX={4}
        spaceX={20}
        spaceY={16}
        scroll="vertical"
        selectEnable
        cell={<HeroChoice />}
      />
      <Sign kind="more" var="imgTipNext" x={288} y={506} />
    </Frame>
    <row gap={60}>
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnSure" label="确 定" />
    </row>
  </Dialog>
);
