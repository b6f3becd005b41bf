using GameMessages;
using LightUI;
using static GameMessages.CustomRoomExtraSetting;

namespace Game;

/// <summary>Binds a row of the <see cref="CustomRoomListUI"/>.</summary>
public class RoomsItemTemplate
{
    static readonly Color awardColor = Color.White, normalColor = new(.42f, .25f, .11f), gamingColor = new(.52f, .44f, .36f);

    public UIDataBinder m_Host;
    public Button m_UIButton;
    public Text m_RoomName, m_RoomTpyeText, m_RoomTimeText, m_PaticipantsText, m_StatusText, m_PwdText;

    /// <summary>Plain, official and bonus, each followed by its look when it is chosen.</summary>
    public UIStateItem m_BgState;

    /// <summary>Plain, official, bonus, gems; and open or locked.</summary>
    public UIStateItem m_IconState, m_RoomPwd;

    /// <summary>Of a plain room by its type; and waiting or playing.</summary>
    public UIStateImage m_TypeIcon, m_StatusIcon;
    public Image m_Filled;
    public SceneObject m_BigHeadIcon;

    /// <summary>What the template's own texts say.</summary>
    string? timeFormat, playersFormat;

    public void Bind(CommonDataCollection args)
    {
        if (args.Get<CustomRoomInfo?>(nameof(CustomRoomInfo)) is not { } room) return;
        int kind = (CustomRoomFlag)room.roomFlag switch { CustomRoomFlag.OFFICIAL_BATTLE => 1, CustomRoomFlag.BONUS_BATTLE => 2, _ => 0 };
        bool plays = room.roomStatus != 0;
        m_BgState.State = 2 * kind + (room.roomID == CustomRoomListUI.Inst?.GetSelectedID() ? 1 : 0);
        m_IconState.State = kind == 0 && room.roomType == (int)CustomRoomType.GEM_BATTLE ? 3 : kind;
        (m_TypeIcon.State, m_StatusIcon.State, m_RoomPwd.State) = (Math.Clamp(room.roomType - 1, 0, 3), plays ? 1 : 0, Math.Clamp(room.pwdFlag, 0, 1));
        (m_RoomName.Value, m_RoomTpyeText.Value) = (room.roomName, CustomRoomInfoUI.RoomTypeStr(room.roomType));
        m_RoomTimeText.Value = StringUtility.Format(timeFormat ??= m_RoomTimeText.Value, room.battleTime);
        m_PaticipantsText.Value = StringUtility.Format(playersFormat ??= m_PaticipantsText.Value, room.participants, room.maxPlayers);
        m_Filled.FillAmount = UIProgressBar.Share(room.participants, room.maxPlayers);
        m_StatusText.Value = plays ? Localization.Gaming : Localization.Waitting;
        m_PwdText.Color = m_StatusText.Color = m_PaticipantsText.Color = m_RoomTimeText.Color = m_RoomTpyeText.Color = m_RoomName.Color =
            kind != 0 ? awardColor : plays ? gamingColor : normalColor;
        m_BigHeadIcon.SetActive(CustomRoomExtras.IsBigHead(room.Extra(KEY_LENGTH_PARAM), room.Extra(KEY_WIDTH_PARAM), room.Extra(KEY_INIT_SPEED)));
        m_Host.EventProxy(m_UIButton, nameof(OnItemClick), room.roomID);
    }

    public void OnItemClick(int roomID) => CustomRoomListUI.Inst?.SetSelectedID(roomID, true);
}
