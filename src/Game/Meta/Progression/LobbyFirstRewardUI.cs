namespace Game;

/// <summary>The presents for the first grades, still without their popup.</summary>
[Unbuilt]
[PerLogin]
public class LobbyFirstRewardUI : Component
{
    public static int SkinID => 10101;
    public static int HangWidgetID => 30001;

    /// <summary>The pendant was just received.</summary>
    public static bool HasGetHangWidget;

    [NonSerialized] public int type;
}
