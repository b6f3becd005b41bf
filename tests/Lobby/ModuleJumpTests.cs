using Game;

namespace Tests;

/// <summary>Tasks, notices and guides name a module by its type alone.</summary>
public class ModuleJumpTests : LobbyTest
{
    [Fact]
    public void A_jump_to_any_module_of_the_lobby_opens_a_screen_and_there_is_a_way_back()
    {
        EnterLobby();
        foreach (ResourcePrefabInfo module in LocalResources.ResourcePrefabs.FindAll(OpensOverTheLobby))
        {
            bool shown = false;
            JumpModuleManager.Inst!.JumpModule(module.ModuleType, onShow: () => shown = true);
            Until($"{module.ModuleType} is open", () => shown || !Lobby.InHome);
            Wait(.2);
            Lobby.GoHome(true);
            Wait(.2);
            Assert.True(Lobby.InHome, $"There is no way back from {module.ModuleType}.");
        }
    }

    /// <summary>The home is the lobby itself, and the pages that end a match have nothing to show in it.</summary>
    static bool OpensOverTheLobby(ResourcePrefabInfo module) => module.Name != "LobbyHome" && !module.Name.StartsWith("InGame", StringComparison.Ordinal);
}
