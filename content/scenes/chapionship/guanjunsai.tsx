import { colors, sizes } from "#builder/art/palette";
import { OnDark } from "#kit";
import { ChampionshipPage } from "./_championship";

/** The championship of the server, a page of the contests' hub. */
export default (
  <scene width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
    <box var="boxContent" width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
      <ChampionshipPage background="championship" stages={["xbs", "32q", "4q"]}>
        <OnDark
          var="labTipTime"
          y={74}
          width={750}
          align="center"
          fontSize={sizes.small}
          color={colors.pale}
          sample={{ text: "赛季时间: 5.15-5.21" }}
        />
      </ChampionshipPage>
    </box>
  </scene>
);
