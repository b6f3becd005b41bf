namespace Game;

/// <summary>Spreads like items evenly over several columns or rows.</summary>
public class UIMultiBlockBatching : Component
{
    /// <summary>The items count through one container after the other, or across them one by one.</summary>
    public enum MultiType { NONE, ONE_BY_ONE }

    public UIBlockBatching[] m_BlockBatchings = [];
    public MultiType m_Type;

    public List<SceneObject> Arrange(int number, SceneObject? blockTemplate)
    {
        int[] counts = DiveNumbers(number);
        List<List<SceneObject>> shown = [.. m_BlockBatchings.Select((container, i) => container.Arrange(counts[i], blockTemplate))];
        if (m_Type != MultiType.ONE_BY_ONE) return [.. shown.SelectMany(static blocks => blocks)];
        return [.. shown.SelectMany(static blocks => blocks.Index()).OrderBy(static block => block.Index).Select(static block => block.Item)];
    }

    public List<T> ArrangeT<T>(int number, T blockTemplate) where T : Component =>
        Arrange(number, blockTemplate.Owner).ConvertAll(static block => block.Get<T>()!);

    /// <summary>How many each container gets; the first ones take what is left over.</summary>
    public int[] DiveNumbers(int number)
    {
        int containers = m_BlockBatchings.Length;
        return [.. Enumerable.Range(0, containers).Select(i => number / containers + (i < number % containers ? 1 : 0))];
    }
}
