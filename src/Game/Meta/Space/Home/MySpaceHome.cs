namespace Game;

/// <summary>The first page of a space, still without content.</summary>
[Unbuilt]
[PerLogin]
public static class MySpaceHome
{
    /// <summary>How many listened to the player's voice since the last look.</summary>
    public static int SomeoneListenedToYourVoice;

    /// <summary>The list of visitors opens with the space.</summary>
    public static bool JumpToVisitorPage;
}
