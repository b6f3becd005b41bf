using System.Runtime.InteropServices;
using GameMessages;

namespace Game;

/// <summary>The number that the server gave to each part of each module: 0 wants no attention, anything else does.</summary>
public sealed class ModuleStates
{
    readonly Dictionary<(ModuleType Module, int Part), (int Value, int Answer)> m_States = [];

    int m_Answers;

    /// <summary>False until the servers have told them: then none wants attention, whatever there is.</summary>
    public bool AreKnown => m_Answers > 0;

    public int Get(ModuleType module, int part) => m_States.GetValueOrDefault((module, part)).Value;

    /// <summary>True when that is something new.</summary>
    public bool Set(ModuleType module, int part, int value)
    {
        ref (int Value, int Answer) state = ref CollectionsMarshal.GetValueRefOrAddDefault(m_States, (module, part), out _);
        bool changed = state.Value != value;
        state = (value, m_Answers);
        return changed;
    }

    /// <summary>Whether any other part of the module wants attention.</summary>
    public bool Any(ModuleType module, int[]? without)
    {
        foreach (((ModuleType its, int part), (int value, _)) in m_States)
            if (its == module && value != 0 && !ArrayUtility.Contains(without, part)) return true;
        return false;
    }

    /// <summary>Takes over an answer about all modules; what it doesn't name wants no attention any more. True when anything changed.</summary>
    /// <param name="answer">The servers' answer.</param>
    /// <param name="firstCounts">Of two entries for the same part; else the last does.</param>
    public bool Take(HttpResponseModuleStatus answer, bool firstCounts = false)
    {
        m_Answers++;
        bool changed = false;
        IEnumerable<int> entries = Enumerable.Range(0, Count(answer));
        foreach (int i in firstCounts ? entries.Reverse() : entries) changed |= Set((ModuleType)answer.module[i], answer.subModuleID.At(i), answer.status[i]);
        foreach ((ModuleType, int) key in m_States.Keys)
        {
            ref (int Value, int Answer) state = ref CollectionsMarshal.GetValueRefOrNullRef(m_States, key);
            if (state.Answer == m_Answers || state.Value == 0) continue;
            state.Value = 0;
            changed = true;
        }
        return changed;
    }

    /// <summary>The entries of an answer, none when its lists don't belong together.</summary>
    public static int Count(HttpResponseModuleStatus answer) =>
        answer.module != null && answer.module.Length == answer.status?.Length ? answer.module.Length : 0;
}
