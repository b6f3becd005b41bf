/*
 * Turns a custom room into the texts and icons of its card. About packs the room and the place
 * where the card shows, and Bind unpacks them, so both must use the same two keys. Bind fills the
 * fixed fields and lets Lines yield the rows: time and players first, then the extra settings in
 * the room's order. For those, GenValueText gives the value and ExtraSettingStr the icon and name.
 * Without a room, the texts are emptied and m_NoRoom shows.
 */
using System.Globalization;
using GameMessages;
using LightUI;
using static GameMessages.CustomRoomExtraSetting;

namespace Game;

/// <summary>Binds the card that tells of a custom room, beside the list and in the room.</summary>
public class CustomRoomInfoUI
{
    const string colorNormal = "#b25a42", colorRed = "#f74327";

    public Text m_RoomIdText, m_RoomNameText, m_RoomTypeText;
    public SceneObject m_Settings, m_NoRoom;
    public RoomSettingItem m_Setting;
    public HeadItem m_RoomOwner;

    /// <summary>By the room's type: its picture, and the button to its rules.</summary>
    public UIStateItem m_HelpBtnState;

    /// <summary>
    /// The win type of a room is the index here, so a change of order would give existing numbers
    /// other names.
    /// </summary>
    static string[] WinTypeStr =>
        [Localization.StandardType, Localization.FinalLegth, Localization.AccumulateSugar, Localization.AccumulateKill, Localization.DestroyedLength];

    public static CommonDataCollection About(CustomRoomInfo? room, bool inRoom) =>
        CommonDataCollection.Of("roomInfo", room).With("atWhichPage", inRoom ? 1 : 0);

    /// <summary>
    /// Type 0 or below has no name; Bind passes 0 where there is no room.
    /// </summary>
    public static string RoomTypeStr(int roomType) => roomType <= 0 ? "" : LocalResources.GetPlayModeName(CustomRoomUI.RoomType2PlayMode(roomType));

    /// <summary>Empty for a setting that isn't shown.</summary>
    public static string GenValueText(CustomRoomExtraSetting setting, float v) => setting switch
    {
        KEY_NPC or KEY_BOSS or KEY_ROTATE_PARAM or KEY_TEAM_WIN_SCORE or KEY_AIR_DROPS_NUM or KEY_BIO_BOSS => $"{(int)v}",
        KEY_WIN_TYPE => Choice(setting, v, WinTypeStr),
        KEY_INIT_SPEED => Choice(setting, v, Degrees(Localization.Fast)),
        KEY_WIDTH_PARAM => Choice(setting, v, Degrees(Localization.Wide)),
        KEY_LENGTH_PARAM => Choice(setting, v, Degrees(Localization.Long)),
        KEY_INIT_LENGTH => v.ToString("N2", CultureInfo.InvariantCulture),
        KEY_EXTRA_SKILLS => v > 0 ? Localization.CustomTipYES : Localization.CustomTipNO,
        _ => "",
    };

    public void Bind(CommonDataCollection args)
    {
        CustomRoomInfo? room = args.Get<CustomRoomInfo?>("roomInfo");
        m_RoomOwner.Owner.SetActive(room?.owner != null);
        m_HelpBtnState.State = room?.roomType ?? 0;
        m_RoomIdText.Value = room == null ? "" : $"房间号 {room.roomID}";
        (m_RoomNameText.Value, m_RoomTypeText.Value) = (room?.roomName ?? "", RoomTypeStr(room?.roomType ?? 0));
        m_NoRoom.SetActive(room == null);
        // A missing room gives no rows. The page decides the colour that goes into the player
        // count: colorRed in the room, colorNormal beside the list.
        m_Settings.Fill(m_Setting, room == null ? [] : Lines(room, args.Get<int>("atWhichPage") != 0 ? colorRed : colorNormal),
            static (row, line) => (row.m_Icon.Sprite, row.m_Label.Value) = (SpriteSource.Inst.FindSprite(line.Icon), line.Text));
        if (room?.owner != null) m_RoomOwner.SetInfo(room.owner, room.ownerGrade);
    }

    static IEnumerable<(string Icon, string Text)> Lines(CustomRoomInfo room, string color)
    {
        yield return ("clock", StringUtility.Format(Localization.CustomRoomBattleTime, room.battleTime));
        yield return ("friends", StringUtility.Format(Localization.CustomRoomPaticipants, color, room.participants, room.maxPlayers));
        foreach ((CustomRoomExtraSetting key, float value) in room.Extras())
        {
            (string icon, string name) = ExtraSettingStr(key);
            // An empty value drops the whole row. Team sizes vanish this way, and so does a choice
            // that is out of range.
            if (GenValueText(key, value) is not "" and var text) yield return (icon, $"{name}: <color={colorNormal}>{text}</color>");
        }
    }

    /// <summary>
    /// The last arm names the boss counts. Settings that GenValueText leaves empty land there too,
    /// but their rows are dropped before the name is used.
    /// </summary>
    static (string Icon, string Name) ExtraSettingStr(CustomRoomExtraSetting setting) => setting switch
    {
        KEY_NPC => ("avatar-robot", Localization.NpcCount),
        KEY_WIN_TYPE => ("trophy", Localization.WinType),
        KEY_INIT_SPEED => ("boost", Localization.Speed),
        KEY_INIT_LENGTH => ("length", Localization.InitialLength),
        KEY_WIDTH_PARAM => ("snake", Localization.WidthRatio),
        KEY_ROTATE_PARAM => ("refresh", Localization.SteeringFlexibility),
        KEY_EXTRA_SKILLS => ("wand", Localization.AdditionalAttributesFlag),
        KEY_LENGTH_PARAM => ("length", Localization.LengthRatio),
        KEY_TEAM_WIN_SCORE => ("target", Localization.TeamWinScore),
        KEY_AIR_DROPS_NUM => ("supply", Localization.BattleRoyaleAirDropNumber),
        _ => ("crown", Localization.BossCount),
    };

    /// <summary>
    /// The index is the grade: 0 is normal, 1 puts Ultra before the quality and 2 puts Super before
    /// it.
    /// </summary>
    static string[] Degrees(string quality) => [Localization.Normal, Localization.Ultra + quality, Localization.Super + quality];

    /// <summary>
    /// A fraction is cut off, so 1.5 gives the name at 1. With three names, 3 or -1 logs a warning
    /// and gives an empty text.
    /// </summary>
    static string Choice(CustomRoomExtraSetting setting, float v, string[] names)
    {
        if (v >= 0 && v < names.Length) return names[(int)v];
        Debugger.LogWarning($"CustomRoomInfoUI set extra: {setting}, value: {v} err.");
        return "";
    }
}
