import { heroes } from "../art/names";
import { colors } from "../art/palette";
import type { Common } from "./elements";
import { Sign, Text } from "./parts";

// What formation arrays give to the places of a line-up.

const runtime = "gamePlay.proxys.renderImpl.sysImple.Managers.card.runtime";
const cell = { width: 250, height: 62 } as const;

/** The six places as they lie on the field, each with what it gets. `growth` leaves room for what the next level adds. */
export const PlaceGains = ({ growth = false, ...props }: Common & { growth?: boolean }) => (
  <list
    var="listAttr"
    width={2 * cell.width + 20}
    height={3 * cell.height + 16}
    repeatX={2}
    spaceX={20}
    spaceY={8}
    cell={
      <box {...cell}>
        <picture name="pos" {...heroes.places[0]} y={6} />
        <list
          name="attr"
          x={58}
          y={4}
          width={cell.width - 58}
          repeatX={1}
          spaceY={4}
          cell={
            <control is={`${runtime}.ZhenfaAttrCell`} width={cell.width - 58} height={24}>
              <Text name="labName" fontSize={19} sample={{ text: "攻击:" }} />
              <Text name="labAttr" fontSize={19} color={colors.strong} sample={{ text: "12.0%" }} />
              {growth && (
                <box name="boxAddAttr" width={70} height={24}>
                  <Sign kind="up" name="imgAddArrow" y={2} width={18} height={19} />
                  <Text name="labAddAttr" x={22} fontSize={19} color={colors.good} sample={{ text: "1.0%" }} />
                </box>
              )}
            </control>
          }
        />
      </box>
    }
    {...props}
  />
);
