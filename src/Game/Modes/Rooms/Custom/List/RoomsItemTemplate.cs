/*
 * Fills one row of the custom room list from the CustomRoomInfo among its bound arguments, and
 * passes a click on the row back to the list. Bind asks the open list which room is chosen,
 * derives background, icon and text colour from the room's flag, type and status, and ties the
 * button to the room's ID. The row holds no selection of its own: a click only calls SetSelectedID
 * on the list, which decides what happens next.
 */
using GameMessages;
using LightUI;
using static GameMessages.CustomRoomExtraSetting;

namespace Game;

/// <summary>Binds a row of the <see cref="CustomRoomListUI"/>.</summary>
public class RoomsItemTemplate
{
    enum Ground { Plain, Chosen, Official, OfficialChosen, Bonus, BonusChosen }
    enum Icon { TypeIcon, Cup, Gift, Gem }

    static readonly Color awardColor = Color.White, normalColor = new(.42f, .25f, .11f), gamingColor = new(.52f, .44f, .36f);

    public UIDataBinder m_Host;
    public Button m_UIButton;
    public Text m_RoomName, m_RoomTpyeText, m_RoomTimeText, m_PaticipantsText, m_StatusText, m_PwdText;

    public UIStateItem m_BgState, m_IconState;

    /// <summary>Open, or locked.</summary>
    public UIStateItem m_RoomPwd;

    /// <summary>Of a plain room by its type; and waiting or playing.</summary>
    public UIStateImage m_TypeIcon, m_StatusIcon;
    public Image m_Filled;
    public SceneObject m_BigHeadIcon;

    /// <summary>What the template's own texts say.</summary>
    string? timeFormat, playersFormat;

    public void Bind(CommonDataCollection args)
    {
        // Arguments without a room leave the row as it was, with its earlier texts and click
        // target.
        if (args.Get<CustomRoomInfo?>(nameof(CustomRoomInfo)) is not { } room) return;
        // With no list open the right side is null, which equals no ID, so the row counts as not
        // chosen.
        bool plays = room.roomStatus != 0, chosen = room.roomID == CustomRoomListUI.Inst?.GetSelectedID();
        (Ground ground, Icon icon) = (CustomRoomFlag)room.roomFlag switch
        {
            CustomRoomFlag.OFFICIAL_BATTLE => (chosen ? Ground.OfficialChosen : Ground.Official, Icon.Cup),
            CustomRoomFlag.BONUS_BATTLE => (chosen ? Ground.BonusChosen : Ground.Bonus, Icon.Gift),
            _ => (chosen ? Ground.Chosen : Ground.Plain, room.roomType == (int)CustomRoomType.GEM_BATTLE ? Icon.Gem : Icon.TypeIcon),
        };
        m_BgState.By<Ground>().State = ground;
        m_IconState.By<Icon>().State = icon;
        (m_TypeIcon.State, m_StatusIcon.State, m_RoomPwd.State) = (Math.Clamp(room.roomType - 1, 0, 3), plays ? 1 : 0, Math.Clamp(room.pwdFlag, 0, 1));
        (m_RoomName.Value, m_RoomTpyeText.Value) = (room.roomName, CustomRoomInfoUI.RoomTypeStr(room.roomType));
        // Only on the first bind does the text still hold its format. It is kept in a field,
        // because after this line the text holds a finished value without placeholders.
        m_RoomTimeText.Value = StringUtility.Format(timeFormat ??= m_RoomTimeText.Value, room.battleTime);
        m_PaticipantsText.Value = StringUtility.Format(playersFormat ??= m_PaticipantsText.Value, room.participants, room.maxPlayers);
        m_Filled.FillAmount = UIProgressBar.Share(room.participants, room.maxPlayers);
        m_StatusText.Value = plays ? Localization.Gaming : Localization.Waitting;
        // The flag outranks the status: an official room in play gets awardColor, not gamingColor.
        m_PwdText.Color = m_StatusText.Color = m_PaticipantsText.Color = m_RoomTimeText.Color = m_RoomTpyeText.Color = m_RoomName.Color =
            ground is not (Ground.Plain or Ground.Chosen) ? awardColor : plays ? gamingColor : normalColor;
        m_BigHeadIcon.SetActive(CustomRoomExtras.IsBigHead(room.Extra(KEY_LENGTH_PARAM), room.Extra(KEY_WIDTH_PARAM), room.Extra(KEY_INIT_SPEED)));
        m_Host.EventProxy(m_UIButton, nameof(OnItemClick), room.roomID);
    }

    /// <summary>
    /// Passing true marks a real click, so a second one on the same room within half a second
    /// enters or watches it.
    /// </summary>
    public void OnItemClick(int roomID) => CustomRoomListUI.Inst?.SetSelectedID(roomID, true);
}
