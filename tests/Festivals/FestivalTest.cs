using Backend;
using Engine;
using Game;

namespace Tests;

/// <summary>Base of the journeys through a festival, in its week.</summary>
public abstract class FestivalTest(Scenario scenario) : DrawTest(scenario)
{
    protected FestivalTest(string festival) : this(new Scenario { Event = festival }) { }

    protected static bool HasDoor<T>() where T : Component => GameLobbyUI.Inst!.mLobbyHome!.Owner.GetBelow<T>(inactiveToo: true)!.Owner.ActiveSelf;

    /// <summary>What is on top, once it has had its answers.</summary>
    protected T Shown<T>() where T : Component
    {
        Top<T>();
        Wait(.5);
        return Top<T>();
    }

    protected T InHall<T>(GameMessages.OpenModuleType module) where T : Component
    {
        JumpModuleManager.Inst!.JumpModule(module);
        return Shown<T>();
    }

    /// <summary>Takes the reward that is shown next, and tells its items.</summary>
    protected int[] Take()
    {
        int[] items = Reward();
        Top<CommonRewardPopupUI>().OnOKClicked();
        Wait(.5);
        return items;
    }

    /// <summary>Comes back when the calendar shows another stage.</summary>
    protected void TurnTo(string stage) => Restart(new Scenario { Event = stage });
}
