using GameMessages;
using static GameMessages.CustomRoomExtraSetting;

namespace Game;

/// <summary>The form for one type of room. Its number fields keep themselves within their bounds, so only the name can be wrong.</summary>
public class CustomRoomCreatePanel : UIEventListener
{
    public InputField m_RoomNameInput, m_PwdInput;
    public NumInputWidget m_BattleTimeInput, m_PlayerInput;

    ObjectCallback<CustomRoomInfo?>? m_OnRoomCreatedCallback;

    protected virtual CustomRoomType RoomType => CustomRoomType.DEFAULT;

    /// <summary>Minutes.</summary>
    protected virtual (int Min, int Max) BattleTime => (3, 8);
    protected virtual (int Min, int Max) Players => (1, 30);

    /// <summary>What the form says beyond name, time and players.</summary>
    protected virtual (CustomRoomExtraSetting Key, int Value)[] Extras => [];

    public virtual void Initialize(ObjectCallback<CustomRoomInfo?> callback, CreatePanelStore store)
    {
        m_OnRoomCreatedCallback = callback;
        m_RoomNameInput.SetSilently(store.name);
        m_PwdInput.SetSilently("");
        m_BattleTimeInput.init(store.time, BattleTime.Max, BattleTime.Min);
        m_PlayerInput.init(store.player, Players.Max, Players.Min);
    }

    public void OnNameInput() => GameSettings.LimitName(m_RoomNameInput);

    public void TryCreateRoom()
    {
        if (!GameSettings.ValidateName(m_RoomNameInput.Value)) return;
        CustomRoomInfo info = new()
        {
            roomName = m_RoomNameInput.Value, roomType = (int)RoomType, battleTime = m_BattleTimeInput.CurNum, maxPlayers = m_PlayerInput.CurNum,
            owner = LocalDataCenter.MyHeadInfo ?? new(), ownerGrade = LocalPlayerDatabase.PlayerInfo?.publicInfo?.grade ?? 0,
            pwdFlag = m_PwdInput.Value == "" ? 0 : 1, extras = CustomRoomExtras.Of(Extras),
        };
        Opening.OnceForScreen(new HttpRequestCustomRoomCreate { pwd = m_PwdInput.Value, info = info }, answer =>
        {
            WritePrefs(info);
            m_OnRoomCreatedCallback?.Invoke(answer.info);
        });
    }

    /// <summary>Three teams of one size.</summary>
    protected static (CustomRoomExtraSetting, int)[] Teams(int size) =>
        [(KEY_TEAM_NUM, CustomTeamRoomData.MaxTeamNum), (KEY_TEAM_BLUE_NUM, size), (KEY_TEAM_RED_NUM, size), (KEY_TEAM_YELLOW_NUM, size)];

    /// <summary>What belongs to the other types is forgotten.</summary>
    static void WritePrefs(CustomRoomInfo info)
    {
        CreatePanelStore store = new() { name = info.roomName, time = info.battleTime, player = info.maxPlayers };
        foreach ((CustomRoomExtraSetting key, float value) in info.Extras()) store.SetExtra(key, (int)value);
        if (info.Extra(KEY_BIO_BOSS) is > 0 and var bosses) store.bio_bossCount = bosses;
        // These types never have talents. That is no choice for the others.
        if ((CustomRoomType)info.roomType is CustomRoomType.BIOHAZARD or CustomRoomType.GEM_BATTLE) store.skill = 1;
        CustomRoomCreatePopUI.StoreData(store);
    }
}
