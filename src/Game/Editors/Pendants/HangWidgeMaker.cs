namespace Game;

/// <summary>What the parts of the pendant editor tell each other.</summary>
[OutlivesLogin]
public static class HangWidgeMaker
{
    public const string SceneName = "HangWidgeMaker";

    /// <summary>Groups with larger ids are the store's own selections, such as "all".</summary>
    public const int LastGroup = 200;

    /// <summary>This pendant was selected, or its row in the table has changed.</summary>
    public static readonly Signal<int> OnEditParamChanged = new();
}
