import { Strong, Text } from "#kit";

/** What a deputy gives from a combat power on. */
export default (
  <scene width={560} height={100}>
    <Strong var="labHName" width={560} align="center" text="【羁绊英雄战力3万】" />
    <list
      var="listAttr"
      x={40}
      y={38}
      width={500}
      height={56}
      repeatX={1}
      spaceY={6}
      cell={
        <control
          is="gamePlay.proxys.renderImpl.sysImple.Managers.card.CardFukusho.CardFukushoAttrCell"
          width={500}
          height={24}
        >
          <Text name="labName" fontSize={22} sample={{ text: "攻击:456" }} />
          <Text name="labName1" x={260} fontSize={22} sample={{ text: "防御:152" }} />
        </control>
      }
    />
  </scene>
);
