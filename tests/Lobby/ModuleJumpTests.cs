/*
 * Checks that JumpModuleManager can open a module from nothing but its type, with a panel and an
 * item where one thing is meant. The first test walks through the table of prefabs and goes home
 * after each; the second jumps to chosen items and compares what the page has selected. Both stay
 * in one session, so a page may still hold what an earlier jump left on it, and the second test
 * uses this on purpose. The scenario names the HangWidgetGift event, whose module is among those
 * opened.
 */
using Backend;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Tasks, notices and guides name a module by its type alone.</summary>
public class ModuleJumpTests() : LobbyTest(new Scenario { Event = nameof(OpenModuleType.HangWidgetGift) })
{
    [Fact]
    public void A_jump_to_any_module_of_the_lobby_opens_a_screen_and_there_is_a_way_back()
    {
        EnterLobby();
        foreach (ResourcePrefabInfo module in LocalResources.ResourcePrefabs.FindAll(OpensOverTheLobby))
        {
            bool shown = false;
            JumpModuleManager.Inst!.JumpModule(module.ModuleType, onShow: () => shown = true);
            // Either sign will do: the module's own callback, or that the lobby is no longer at
            // home.
            Until($"{module.ModuleType} is open", () => shown || !Lobby.InHome);
            Wait(.2);
            // The next module has to start from home, otherwise the check above would pass at once
            // because of the one before.
            Lobby.GoHome(true);
            Wait(.2);
            Assert.True(Lobby.InHome, $"There is no way back from {module.ModuleType}.");
        }
    }

    [Fact]
    public void Who_is_led_somewhere_for_one_thing_finds_it_chosen_or_hears_that_it_is_not_there()
    {
        const int Heart = 30012, Jellyfish = 30021, Whale = 30022, Ghost = 180000, Scales = 4201, Hat = 20004;
        EnterLobby();
        foreach (int pendant in (int[])[Jellyfish, Whale])
        {
            // The jump takes the item's id, here the pendant's with a 1 behind it: 30021 becomes
            // 300211. The page is compared by the pendant.
            Jump(OpenModuleType.HangWidgetGift, item: pendant * 10 + 1);
            Assert.Equal(pendant, Lobby.Top!.Owner.GetAllBelow<GiftHangWidgetItem>().Single(static pack => pack.m_SelectImg.Active).HangWidgetID);
            Lobby.GoBack();
        }
        Jump(OpenModuleType.MessGhostSkinPanel, item: Ghost);
        Assert.Equal(LocalResources.DropItemTable.Get(Ghost).TypeId, Shown<MessGhostSkinPanelUI>().currentSelect);

        // The store's filter is still on it when the player comes again.
        foreach (int _ in (int[])[1, 2])
        {
            Jump(OpenModuleType.Cloth, (int)ClothUI.Tab.Store, Scales);
            // The page keeps a cloth's id while the table names a type, so it is converted before
            // the two are compared.
            Assert.Equal(LocalResources.DropItemTable.Get(Scales).TypeId, ClothManager.ClothIDToTypeID(ClothUI.Instance!.m_NowShowingClothID));
            // Looking for the hat in between leaves the clothes on something else, so the second
            // round has to find the scales anew.
            Jump(OpenModuleType.Ornament, item: Hat);
            Lobby.GoHome(true);
        }

        // The page of the machines is open already, and the player has turned to the other machine since the last time.
        foreach ((int panel, LuckyToyUI.Panel expected) in
            ((int, LuckyToyUI.Panel)[])[(4, LuckyToyUI.Panel.Pendants), (2, LuckyToyUI.Panel.Skins), (2, LuckyToyUI.Panel.Skins)])
        {
            Jump(OpenModuleType.LuckyToy, panel);
            Assert.Equal(expected, OnTop<LuckyToyUI>()!.m_Look.State);
            // Turns away from the machine just shown, so that the second jump to panel 2 has to
            // turn back and can't pass by doing nothing.
            OnTop<LuckyToyUI>()!.m_TabPage.SetSelectedTabIndex(1);
            Wait(.5);
        }
        Lobby.GoHome(true);
        LocalPlayerDatabase.RefreshPendantDownActivityInfo();
        Wait(.7);
        // The panel is 3 both times and the item decides: the heart is part of the event, the
        // whale is not.
        foreach ((int pendant, LuckyToyUI.Panel expected) in ((int, LuckyToyUI.Panel)[])[(Heart, LuckyToyUI.Panel.PendantEvent), (Whale, LuckyToyUI.Panel.Pendants)])
        {
            Jump(OpenModuleType.LuckyToy, 3, pendant * 10 + 1);
            Assert.Equal(expected, OnTop<LuckyToyUI>()!.m_Look.State);
            Lobby.GoHome(true);
        }

        // The store doesn't have this item, so the tip has to name it.
        Jump(OpenModuleType.RandomStore, item: Ghost);
        Assert.Contains(LocalResources.DropItemTable.Get(Ghost).Name, Tip);

        void Jump(OpenModuleType module, int panel = 0, int item = 0)
        {
            // Callers give ids and the manager takes the item, so it is looked up here; 0 stands
            // for no item.
            JumpModuleManager.Inst!.JumpModule(module, subModule: panel, item: LocalResources.DropItemTable.Find(item));
            Wait(.7);
        }
    }

    /// <summary>The home is the lobby itself, and the pages that end a match have nothing to show in it.</summary>
    static bool OpensOverTheLobby(ResourcePrefabInfo module) => module.Name != "LobbyHome" && !module.Name.StartsWith("InGame", StringComparison.Ordinal);
}
