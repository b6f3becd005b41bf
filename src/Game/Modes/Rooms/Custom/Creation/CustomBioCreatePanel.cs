/*
 * Offers the form of the infection room: it adds a boss count to the base form, which does the
 * sending and storing, and sets its own bounds for time and players.
 */
using GameMessages;
using static GameMessages.CustomRoomExtraSetting;

namespace Game;

/// <summary>One of the players turns into the boss, and infects the others.</summary>
public class CustomBioCreatePanel : CustomRoomCreatePanel
{
    const int MIN_NUM = 1, MAX_NUM = 1;

    public NumInputWidget m_BossNumInput;

    protected override CustomRoomType RoomType => CustomRoomType.BIOHAZARD;
    protected override (int, int) BattleTime => (2, 5);
    protected override (int, int) Players => (15, 20);
    /// <summary>
    /// Talents always go out as off here; WritePrefs then stores skill as 1, so that this doesn't
    /// switch them off in the other forms.
    /// </summary>
    protected override (CustomRoomExtraSetting, int)[] Extras => [(KEY_BIO_BOSS, m_BossNumInput.CurNum), (KEY_EXTRA_SKILLS, 0)];

    public override void Initialize(ObjectCallback<CustomRoomInfo?> callback, CreatePanelStore store)
    {
        base.Initialize(callback, store);
        m_BossNumInput.init(store.bio_bossCount, MAX_NUM, MIN_NUM);
    }
}
