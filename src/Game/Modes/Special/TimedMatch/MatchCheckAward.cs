using GameMessages;

namespace Game;

/// <summary>Marks the way to the awards of the timed match while one waits there.</summary>
public class MatchCheckAward : UIEventListener
{
    public SceneObject m_RedPoint;

    public void ShowAwardData(HttpResponseMatchAwardInfo info) =>
        m_RedPoint.SetActive(MatchRankAwardUI.Waits(info.myRankIndex, info.boxId) || MatchRankAwardUI.Waits(info.finalsMyRankIndex, info.finalsBoxId));

    public override void OnComeBackUI() => Ask();
    protected override void OnEnabled() => Ask();

    void Ask() => this.RenewScope().SendNoWait(new HttpRequestMatchAwardInfo(), ShowAwardData);
}
