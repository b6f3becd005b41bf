namespace Game;

/// <summary>Ends the analytics with the program.</summary>
public class DataAnalyticsHost : Component
{
    protected override void OnCreated() => Scenes.Keep(Owner);
    protected override void OnQuit() => DataAnalytics.ClearUserInfo();
}
