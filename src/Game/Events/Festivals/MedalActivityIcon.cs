/*
 * Shows a button until the end date of one medal bonus, the player's own or everyone's, as m_Type
 * picks. It follows changes of the medal activity data.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

public enum MedalActivityType { EveryOne, Personal }

/// <summary>A sign that is there until a bonus on medals ends.</summary>
public class MedalActivityIcon : ActivityBaseButton
{
    public MedalActivityType m_Type;

    public void RefreshUI()
    {
        if ((m_Type == MedalActivityType.Personal ? MedalActivityInfo?.mActivityPersonal : MedalActivityInfo?.mActivityEveryOne) is { } bonus)
            TryShowButton(0, bonus.endDate, 0, 0);
    }

    protected override void OnStart()
    {
        // RefreshUI leaves the button as it is when there is no bonus, so it has to start hidden.
        Hide();
        new UIScope(this).Follow(ref OnMedalActivityInfoChange, RefreshUI);
    }
}
