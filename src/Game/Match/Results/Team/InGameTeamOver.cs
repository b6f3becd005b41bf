namespace Game;

/// <summary>The place of the player's team.</summary>
public class InGameTeamOver : Component
{
    public SceneObject m_SelfRank;

    /// <summary>These three go by the place; an effect is a template, an emitter stands ready in the page.</summary>
    public UIStateItem m_CupImage;
    public List<SceneObject?> m_RankEffects = [], m_RankEmits = [];

    public virtual void ShowSelfRank()
    {
        m_SelfRank.SetActive(true);
        if (GameRuntimeMP.TeamGameOverSummary == null) return;
        int place = GameRuntimeMP.TeamRank - 1;
        m_CupImage.State = place;
        m_RankEffects.ElementAtOrDefault(place)?.Copy(Owner).SetActive(true);
        m_RankEmits.ElementAtOrDefault(place)?.SetActive(true);
    }

    protected override void OnStart() => ShowSelfRank();
}
