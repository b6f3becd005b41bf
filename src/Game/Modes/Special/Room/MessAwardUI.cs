using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The chests that a special mode gives for matches played. Other modes derive from it.</summary>
public class MessAwardUI : UIEventListener
{
    /// <summary>Opened with this, it shows those of the team battle royale.</summary>
    public const int Team = 1;

    public BoxAwardItem m_BoxAwardItemPrefab;
    public SceneObject m_Boxes;

    bool m_IsTeam;

    public override void OnEnterUI(int param) => SetTeam(param == Team);

    public void SetTeam(bool isTeam)
    {
        m_IsTeam = isTeam;
        if (!isTeam && MessInfo == null) RefreshMessInfo(isGameOver: 0);
        else if (isTeam && TeamBRInfo == null) RefreshTeamBRInfo();
        else MarkDirty();
    }

    public void MarkDirty() => this.DrawSoon(UpdateContent);

    public virtual void UpdateContent() => m_Boxes.Fill(m_BoxAwardItemPrefab, m_IsTeam ? TeamBRInfo?.awards : MessInfo?.awards, (row, award) =>
    {
        row.SetInfo(award);
        row.SetTeam(m_IsTeam);
    });

    protected override void OnEnabled() => this.WhileShown().Follow(ref OnMessInfoChanged, MarkDirty);
}
