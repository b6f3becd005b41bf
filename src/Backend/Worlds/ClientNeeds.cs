using System.Reflection;
using Game;
using GameMessages;

namespace Backend;

/// <summary>Values that the client relies on without a word, each with what happens otherwise.</summary>
static class ClientNeeds
{
    /// <summary>Smaller ids belong to computer snakes: the player would be taken for one and vanish from the arena.</summary>
    public const uint FirstRoleID = 1000001;

    /// <summary>No match, no mode. 0 is a mode, and the client would ask at every login to return to a match of it.</summary>
    public const int NoMode = -1;

    /// <summary>The end of what never ends. 0 has ended already.</summary>
    public const int Forever = -1;

    /// <summary>The place of a chest that was not won. 0 is a place, and the results would show a chest there.</summary>
    public const int NoChest = -1;

    /// <summary>A grade that nobody reaches. More digits than these count as one that is not known yet.</summary>
    public const int NoGrade = 999999;

    /// <summary>The lobby reads events' begin and end while it is created: one missing window, and there is no lobby. Both 0 is closed.</summary>
    public static void HaveEveryWindow(HttpResponseSettings settings)
    {
        foreach (FieldInfo field in Engine.MemberMap.Of(typeof(HttpResponseSettings)).Fields)
            if (field.FieldType.IsAssignableTo(typeof(ActivityTime)) && field.GetValue(settings) == null)
                field.SetValue(settings, Activator.CreateInstance(field.FieldType));
    }

    /// <summary>A notice of version 0 counts as read by everyone.</summary>
    public static int NoticeVersion(int number) => Math.Max(1, number);

    /// <summary>Once it has passed, the client asks for the next day every few seconds until one lies ahead.</summary>
    public static int NextDay => UtcTimeStamp.GetDayEnd(UtcTimeStamp.LocalNow());
}
