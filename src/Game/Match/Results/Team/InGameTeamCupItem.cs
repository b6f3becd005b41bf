namespace Game;

/// <summary>A step of the teams' podium. It goes to the team that has won it, and takes that team's flag and cup.</summary>
public class InGameTeamCupItem : Component
{
    public enum Rank { NO1 = 1, NO2 = 2, NO3 = 3 }

    static readonly Vector2 s_EffectPlace = new(0, 10);

    public Rank m_Rank;
    public Image m_CupImage, m_TeamNameImage;

    /// <summary>Of the others; empty where no guilds play.</summary>
    public Text m_GuildName;

    /// <summary>These two are for the player's own team.</summary>
    public SceneObject m_MyTeamText;
    public SceneObject? m_Effect;

    /// <summary>Where each team stands, by team order.</summary>
    public Vector2[] m_TeamOffset = [];

    Vector2 m_OriginPos;

    public void SetInfo(int teamOrderID)
    {
        if (LocalResources.TeamLocalTable.Find(teamOrderID) is not { } team) return;
        Show(m_CupImage, GetCupSpriteName(team));
        Show(m_TeamNameImage, team.FlagSprite);
        Owner.AnchoredPosition = m_OriginPos + m_TeamOffset.ElementAtOrDefault(teamOrderID - 1);
        bool own = teamOrderID == (InGameSceneMP.Inst?.PlayerNameInfo?.teamOrderID ?? GameRuntimeMP.ResponseStartGame?.teamOrderID);
        m_MyTeamText.SetActive(own);
        m_GuildName.Value = own ? "" : Array.Find(PlayedMatch.Current.GuildNames, guild => guild.id == teamOrderID)?.name ?? "";
        if (own) m_Effect?.Copy(m_TeamNameImage.Owner).AnchoredPosition = s_EffectPlace;
    }

    public string GetCupSpriteName(TeamLocalInfo info) =>
        m_Rank switch { Rank.NO1 => info.CupNo1Sprite, Rank.NO2 => info.CupNo2Sprite, _ => info.CupNo3Sprite };

    protected override void OnCreated() => m_OriginPos = Owner.AnchoredPosition;

    protected override void OnStart()
    {
        if (Array.Find(GameRuntimeMP.TeamGameOverRanks?.ranks ?? [], team => team.rank == (int)m_Rank) is { } placed) SetInfo(placed.nameInfo.teamOrderID);
        else Owner.SetActive(false);
    }

    static void Show(Image image, string sprite)
    {
        image.Sprite = SpriteSource.Inst.FindSprite(sprite);
        image.SetNativeSize();
    }
}
