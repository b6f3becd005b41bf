using Game;
using GameMessages;

namespace Backend;

/// <summary>What the servers switch on and off in the client, and when events run.</summary>
sealed class ServerSettings : Service
{
    // Above every grade that there is.
    const int c_Never = 999999;

    public HttpResponseSettings Settings(HttpRequestSettings request) => new()
    {
        serverOverDayTimeStamp = UtcTimeStamp.GetDayEnd(UtcTimeStamp.LocalNow()),
        // Free play runs in the client itself, whatever the player's grade.
        singleFreeGrade = c_Never, singleFreeEnterRoleID = 100,
        openGradeActivityGrade = c_Never, firstRechargeTipsGrade = c_Never, messUnlockGrade = c_Never,
        isHideNameRegisterIcon = true,
    };
}
