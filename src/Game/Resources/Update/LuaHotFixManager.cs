using System.Collections;

namespace Game;

/// <summary>Fetches scripts that mend the released program. There are none yet.</summary>
[Unbuilt]
public class LuaHotFixManager
{
    public static readonly LuaHotFixManager Inst = new();

    /// <summary>Waits until the script of this version is there; only one with this digest may run.</summary>
    public IEnumerator CheckHotfix(string hotfixURL, int hotfixVersionCode, string hotfixDigest)
    {
        yield break;
    }
}
