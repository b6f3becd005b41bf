using Game;

namespace Backend;

sealed partial class Account
{
    const int c_MarksGuide = 301;

    /// <summary>Lets guides count as done. The client keeps a digit for each in one text, the first guide's last.</summary>
    public void MarkGuides(params GuideType[] types)
    {
        string field = LocalResources.GuideTable.Get(c_MarksGuide).FlagName;
        char[] marks = storage.GetValueOrDefault(field, "").PadLeft((int)types.Max() + 1, '0').ToCharArray();
        foreach (GuideType type in types) marks[^((int)type + 1)] = '1';
        storage[field] = new string(marks);
    }
}
