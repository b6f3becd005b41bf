using Engine;
using GameMessages;

namespace Backend;

/// <summary>The event that doubles the medals of matches. Each match asks about it when it ends.</summary>
[Unbuilt]
sealed class MedalEvent : Service
{
    public void Info(HttpRequestMedalActivityInfo request) { }
}
