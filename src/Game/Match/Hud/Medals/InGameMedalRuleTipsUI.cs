namespace Game;

/// <summary>Tells how medals are won, alone or in a team.</summary>
public class InGameMedalRuleTipsUI : Component
{
    public enum Players { Alone, Team }

    public UIState<Players> m_ContentItem, m_ContentItem2;

    protected override void OnStart() => m_ContentItem.State = m_ContentItem2.State = GameRuntimeMP.IsPlayWithTeam ? Players.Team : Players.Alone;
}
