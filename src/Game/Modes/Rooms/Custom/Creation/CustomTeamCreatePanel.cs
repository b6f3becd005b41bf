/*
 * Adds a winning score and the talents switch to the base form, for teams of a fixed size. The
 * team sizes go out with the request but aren't stored, as SetExtra has no case for them.
 */
using GameMessages;
using static GameMessages.CustomRoomExtraSetting;

namespace Game;

/// <summary>Three teams of five, up to a length that the maker chooses.</summary>
public class CustomTeamCreatePanel : CustomRoomCreatePanel
{
    const int MIN_SCORE = 40000, MAX_SCORE = 100000, MAX_NUM_PER_TEAM = 5;

    public NumInputWidget m_WinScoreInput;
    public Toggle m_ExtraSettingToggleOn;

    protected override CustomRoomType RoomType => CustomRoomType.TEAM_BATTLE;
    protected override (int, int) BattleTime => (4, 10);
    /// <summary>
    /// Equal bounds leave one value, 15, which is three teams of MAX_NUM_PER_TEAM.
    /// </summary>
    protected override (int, int) Players => (15, 15);

    protected override (CustomRoomExtraSetting, int)[] Extras =>
        [(KEY_TEAM_WIN_SCORE, m_WinScoreInput.CurNum), (KEY_EXTRA_SKILLS, m_ExtraSettingToggleOn.IsOn ? 1 : 0), .. Teams(MAX_NUM_PER_TEAM)];

    public override void Initialize(ObjectCallback<CustomRoomInfo?> callback, CreatePanelStore store)
    {
        base.Initialize(callback, store);
        m_WinScoreInput.init(store.winScore, MAX_SCORE, MIN_SCORE);
        m_ExtraSettingToggleOn.IsOn = store.skill > 0;
    }
}
