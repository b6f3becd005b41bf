using Game;
using GameMessages;
using static Game.GuideType;

namespace Backend;

/// <summary>What the client keeps here so that it finds it on another device.</summary>
sealed class Storage : Service
{
    /// <summary>The longest text has a digit for each guide.</summary>
    public const int LongestText = 1024;

    /// <summary>Of all texts and their names together. A client has one for each row of the table of guides, and all but one are short.</summary>
    const int c_LongestInAll = 8 * LongestText;

    public void Set(HttpRequestSetStorage request)
    {
        (string field, string value) = (request.field ?? "", request.value ?? "");
        Me.storage[field] = value;
        if (field == "" || value.Length > LongestText || Me.storage.Sum(static text => text.Key.Length + text.Value.Length) > c_LongestInAll)
            throw new Refusal(Problem.Unreadable);
    }

    public HttpResponseGetStorage Get(HttpRequestGetStorage request) =>
        new() { values = Array.ConvertAll(request.fields ?? [], field => Me.storage.GetValueOrDefault(field, "")) };

    /// <summary>Nothing in the lobby is pointed out to a seasoned player.</summary>
    public override void AddSampleData()
    {
        Me.MarkGuides([LuckyToySkin_End, MainTask_Lobby_Open, LuckyToyPendant_End, GloryRoad_Ornament_End, Lobby_PToken,
            .. Enum.GetValues<GuideType>().Where(static step => step is >= Homeland2_Open and <= Homeland2_AssartConfirm)]);
        Me.storage[LocalResources.GuideTable.Get(BoxUI.FirstChestGuide).FlagName] = "1";
    }
}
