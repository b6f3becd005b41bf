namespace Game;

/// <summary>Walks along runs of given lengths, again and again: lengths 2 and 1 give the runs 0, 0, 1, 0, 0, 1. A run of length 0 still counts once.</summary>
public struct CountArray
{
    int idx, nodeCounter;
    int[] countArray;

    public void Begin(int[] a) => (idx, nodeCounter, countArray) = (0, 0, a);

    /// <summary>The next element's run.</summary>
    public int Next()
    {
        if (countArray.Length == 0) return 0;
        if (nodeCounter < countArray[idx])
        {
            nodeCounter++;
            return idx;
        }
        nodeCounter = 1;
        return idx = idx + 1 < countArray.Length ? idx + 1 : 0;
    }
}
