using Backend;
using Engine;
using Game;

namespace Tests;

/// <summary>Base of the journeys through the events around skins.</summary>
public abstract class SkinEventTest(string name) : DrawTest(name)
{
    /// <summary>Selects a tab of the page on top, and waits until it is drawn.</summary>
    protected T Tab<T>(string button) where T : Component
    {
        Press(button, Lobby.Top!.Owner);
        Wait(.5);
        return Top<EventHub>().Tabs.m_SelectedButton!.m_TabContent!.Get<T>()!;
    }

    /// <summary>Closes the reward that is shown next, and tells its items.</summary>
    protected int[] Take()
    {
        int[] items = Reward();
        Lobby.GoBack();
        Wait(2);
        // Materials of a cloth are followed by the progress that they make.
        if (Lobby.IsCurrentPage<GainNewClothUI>()) Lobby.GoBack();
        Wait(1);
        return items;
    }

    /// <summary>Pays, draws, and tells the skin.</summary>
    protected int DrawSkin(SkinDrawActivityUI page)
    {
        Press(page.m_RechargeBtn);
        Pay();
        Press("DrawSkinBtn", page.Owner);
        Top<GainNewRoleUI>();
        int skin = page.m_Roll.m_Stand.SkinID;
        ChangeAccount(me => Assert.Equal((SkinItems.ForGood(skin), true), (SkinDraws.State(me), me.OwnsSkin(skin))));
        Assert.Equal((false, false, true), (page.m_RechargeBtn.ActiveSelf, page.m_DrawSkinBtn.ActiveSelf, page.m_Drawn.ActiveSelf));
        return skin;
    }
}
