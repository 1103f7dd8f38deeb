import { heroes } from "#builder/art/names";
import { colors, fonts } from "#builder/art/palette";
import { OnDark, StarList } from "#kit";

/** Who he is: camp, name and title; below them stars and level, and his rank on the banner. */
export const HeroName = () => (
  <>
    <box var="boxName" y={90} width={280} height={84} pin={{ centerX: 0 }}>
      <icon
        var="imgCampBg"
        baseUI
        x={26}
        y={6}
        width={254}
        height={44}
        sizeGrid="0,14,0,14"
        sample={{ resID: "di_job0.png" }}
      />
      <icon var="imgIcon" baseUI x={0} y={-2} width={60} height={60} sample={{ resID: "img_job0.png" }} />
      <OnDark
        var="labName"
        x={58}
        y={6}
        width={212}
        height={42}
        align="center"
        valign="middle"
        font={fonts.title}
        fontSize={34}
        color={colors.white}
        stroke={3}
        sample={{ text: "孟小糖" }}
      />
      <OnDark
        var="labTitle"
        y={54}
        width={280}
        align="center"
        fontSize={20}
        sample={{ text: "【世界尽头的提灯人】" }}
      />
    </box>
    <StarList var="listStar" size={36} y={178} pin={{ centerX: 0 }} />
    <hbox x={84} y={100} height={36} gap={8} align="center">
      <OnDark text="等级" fontSize={22} />
      <OnDark var="labLevel" fontSize={30} bold color={colors.white} sample={{ text: "120" }} />
    </hbox>
    <picture var="imgIns" {...heroes.banner} x={152} y={176}>
      <OnDark
        var="labIns"
        x={0}
        y={8}
        width={52}
        height={62}
        align="center"
        valign="middle"
        font={fonts.title}
        fontSize={24}
        leading={2}
        sample={{ text: "六\n阶" }}
      />
    </picture>
    <box var="boxRiseLev" x={178} y={184} width={120} height={96} visible={false}>
      <picture var="imgName" width={120} height={40} />
      <picture var="imgLev" x={20} y={54} width={80} height={40} />
    </box>
    <row var="imgDesc" x={548} y={102} gap={6}>
      <icon var="imgJob" baseUI width={40} height={40} sample={{ resID: "img_zhan.png" }} />
      <OnDark var="labProp" fontSize={21} sample={{ text: "群体爆发" }} />
    </row>
  </>
);
