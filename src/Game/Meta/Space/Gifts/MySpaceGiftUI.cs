namespace Game;

/// <summary>The gifts of a space, still without content.</summary>
[Unbuilt]
public class MySpaceGiftUI : MySpaceTabPage;

/// <summary>The ribbon of the latest gifts, which shows none yet.</summary>
[Unbuilt]
public class MySpaceShowGiftManager : MySpaceTabPage;

/// <summary>The box from which visitors snatch gifts; there is none yet.</summary>
[Unbuilt]
public class MySpaceSnatchGiftManager : MySpaceTabPage;

/// <summary>The choice of a gift to send, which offers none yet.</summary>
[Unbuilt]
public static class MySpaceSendGiftChooseUI
{
    public static void ShowSendGiftChooseUI(UILobbyElement template, uint roleID, string name) => UILobby.Current?.Open(template);
}
