using GameMessages;

namespace Backend;

/// <summary>The game hall's contest. The hall hands out the prizes; these servers only keep the number that a player has there.</summary>
sealed class HallPlayers : Service
{
    public HttpResponseVARizaPlayerActivity Info(HttpRequestVARizaPlayerActivity request) =>
        new() { submitedQQ = Me.hallNumber, startTime = Calendar.Week.beginDate, endTime = Calendar.Week.endDate - 1 };

    public HttpResponseVARizaPlayerSubmitQQ Submit(HttpRequestVARizaPlayerSubmitQQ request)
    {
        if (Me.hallNumber != "" || request.qq is not { Length: >= 5 and <= 11 } number || !number.All(char.IsAsciiDigit)) return new() { result = 1 };
        Me.hallNumber = number;
        return new();
    }
}
