namespace LightUI;

/// <summary>A value in a <see cref="CommonDataCollection"/>. Reading it as another kind than it holds throws, also among numbers.</summary>
public class DataItem
{
    public object? val;

    /// <summary>An item of the collection that it holds; an empty item gets one.</summary>
    public DataItem this[string name]
    {
        get => ((CommonDataCollection)(val ??= new CommonDataCollection()))[name];
        set => MakeCollection()[name] = value;
    }

    public DataItem this[int index]
    {
        get => ((CommonDataCollection)(val ??= new CommonDataCollection()))[index];
        set => MakeCollection()[index] = value;
    }

    public static implicit operator DataItem(string? value) => new() { val = value };
    public static implicit operator DataItem(bool value) => new() { val = value };
    public static implicit operator DataItem(int value) => new() { val = value };
    public static implicit operator DataItem(uint value) => new() { val = value };
    public static implicit operator DataItem(long value) => new() { val = value };
    public static implicit operator DataItem(float value) => new() { val = value };
    public static implicit operator DataItem(double value) => new() { val = value };
    public static implicit operator DataItem(CommonDataCollection? value) => new() { val = value };

    public static explicit operator string?(DataItem item) => (string?)item.val;
    public static explicit operator bool(DataItem item) => (bool)item.val!;
    public static explicit operator int(DataItem item) => (int)item.val!;
    public static explicit operator uint(DataItem item) => (uint)item.val!;
    public static explicit operator long(DataItem item) => (long)item.val!;
    public static explicit operator float(DataItem item) => (float)item.val!;
    public static explicit operator double(DataItem item) => (double)item.val!;
    public static explicit operator CommonDataCollection?(DataItem item) => (CommonDataCollection?)item.val;

    public override string? ToString() => val!.ToString();

    /// <summary>Writing into it drops any plain value that it held.</summary>
    CommonDataCollection MakeCollection() => (CommonDataCollection)(val = val as CommonDataCollection ?? new CommonDataCollection());
}
