namespace Game;

/// <summary>A player's title beside the name, still without a look.</summary>
[Unbuilt]
public class TitlePrefab : Component
{
    public const string TitlePrefabBig = "TitlePrefabBig", TitlePrefabSmall = "TitlePrefabSmall";

    public void SetData(TitleConfigInfo configInfo, Text? userNameText) { }
}
