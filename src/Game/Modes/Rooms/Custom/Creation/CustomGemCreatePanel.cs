using GameMessages;

namespace Game;

/// <summary>Three teams of three, for gems.</summary>
public class CustomGemCreatePanel : CustomRoomCreatePanel
{
    const int MAX_NUM_PER_TEAM = 3;

    protected override CustomRoomType RoomType => CustomRoomType.GEM_BATTLE;
    protected override (int, int) BattleTime => (2, 5);
    protected override (int, int) Players => (1, 9);
    protected override (CustomRoomExtraSetting, int)[] Extras => [(CustomRoomExtraSetting.KEY_EXTRA_SKILLS, 0), .. Teams(MAX_NUM_PER_TEAM)];

    /// <summary>The panel begins with full teams, whatever the last room had.</summary>
    public override void Initialize(ObjectCallback<CustomRoomInfo?> callback, CreatePanelStore store)
    {
        base.Initialize(callback, store);
        if (store.player >= Players.Item1) m_PlayerInput.OnMax();
    }
}
