namespace Game;

/// <summary>Shows one screen alone: a page or popup as the stack opens it, anything else as it is.</summary>
public static class ScreenStage
{
    /// <summary>The templates that are pages or popups.</summary>
    public static List<string> Screens
    {
        get
        {
            List<string> names = [.. Templates.Names.Order(StringComparer.Ordinal)];
            names.RemoveAll(static name => Templates.Find(name)?.Get<UILobbyElement>() == null);
            return names;
        }
    }

    /// <summary>Lets a player in, as the start of the game does.</summary>
    public static void LogIn(string player, Delegates.VoidCallback ready)
    {
        GameHttpManager servers = GameHttpManager.Inst ?? new SceneObject("Servers", Scenes.Kept.Root).Add<GameHttpManager>();
        servers.URL = GameServer.Address + "/route";
        LocalPlayerDatabase.DoTouristLogin(player, ready);
    }

    /// <summary>The screen, in a scene of its own in place of all others; null where there is no such template.</summary>
    public static SceneObject? Open(string name)
    {
        if (Templates.Find(name) is not { } template) return null;
        Scenes.Replace("Stage");
        if (template.GetBelow<Canvas>(inactiveToo: true) != null) return template.Copy();
        UILobby lobby = Templates.Make<UILobby>("Stage")!;
        if (template.Get<UILobbyElement>() is { } element) return Open(lobby, element)?.Owner;
        SceneObject screen = template.Copy(lobby.m_PopupContainer);
        screen.SetActive(true);
        screen.Get<IExample>()?.ShowExample();
        return screen;
    }

    /// <summary>Opens a page or popup as others do who have something to show in it.</summary>
    public static UILobbyElement? Open(UILobby lobby, UILobbyElement template)
    {
        UILobbyElement? shown = lobby.Open(template);
        shown?.Owner.Get<IExample>()?.ShowExample();
        return shown;
    }
}
