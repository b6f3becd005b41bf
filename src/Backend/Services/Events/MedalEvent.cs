using GameMessages;

namespace Backend;

/// <summary>The bonuses that multiply the medals of matches. Each match asks about them when it ends.</summary>
sealed class MedalEvent : Service
{
    public HttpResponseMedalActivityInfo Info(HttpRequestMedalActivityInfo request)
    {
        // The player's own comes with the rapid pass, or for whoever turns the calendar to it.
        if (Me.medalBonusEnd == 0 && World.Calendar.IsTurnedTo(OpenModuleType.PTokenPersonalBuff)) Me.GiveMedalBonus();
        return Me.MedalBonuses(World.Calendar);
    }
}
