using GameMessages;

namespace Backend;

/// <summary>What players are and own.</summary>
sealed class Players : Service
{
    public HttpResponsePlayerInfo Info(HttpRequestPlayerInfo request) => Me.info;
}
