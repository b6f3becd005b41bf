using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The prizes of the single arena for each number of wins.</summary>
public class SingleArenaShowAwardUI : UIEventListener
{
    public SingleArenaShowAwardListItem m_ShowItem;
    public SceneObject m_Rows;

    public override void OnEnterUI(int param)
    {
        if (MySingleArenaInfo != null) RefreshUI();
        else GetSingleArenaInfo(Opening.Guard(RefreshUI));
    }

    public void RefreshUI() => m_Rows.Fill(m_ShowItem, MySingleArenaInfo?.awardList.Index(), static (row, tier) => row.SetInfo(tier.Index, tier.Item));
}
