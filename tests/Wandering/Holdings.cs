using System.Text.Json;
using Backend;
using Game;

namespace Tests;

/// <summary>What the servers keep of a player at a moment: what is owned, how often real money was paid, and all else as text.</summary>
sealed class Holdings
{
    readonly Dictionary<int, int> m_Items = [];
    readonly Dictionary<string, string> m_Fields = [];
    readonly int m_Payments;

    /// <param name="account">The player's part of the save.</param>
    public Holdings(string account)
    {
        Account player = Json.Read<Account>(account)!;
        m_Payments = player.payments.Count;
        // What is only lent is no possession.
        foreach (DropItem item in LocalResources.DropItemTable.Where(static item => item.Seconds < 0))
        {
            int count = player.Owns(item.Id) ? 1 : player.Amount(item.Id);
            if (count != 0) m_Items[item.Id] = count;
        }
        using JsonDocument text = JsonDocument.Parse(account);
        foreach (JsonProperty field in text.RootElement.EnumerateObject())
            if (field.Name is not (nameof(Account.info) or nameof(Account.counts) or nameof(Account.gifts) or nameof(Account.news) or nameof(Account.waitingChat)))
                m_Fields[field.Name] = field.Value.GetRawText();
    }

    /// <summary>The items of which there are more than <paramref name="before"/>.</summary>
    public Dictionary<int, int> MoreThan(Holdings before) => m_Items.Where(item => item.Value > before.m_Items.GetValueOrDefault(item.Key))
        .ToDictionary(static item => item.Key, item => item.Value - before.m_Items.GetValueOrDefault(item.Key));

    public bool HasPaidSince(Holdings before) => m_Payments > before.m_Payments;

    /// <summary>The fields of the save that have changed, but for the possessions themselves, which differ from draw to draw.</summary>
    public IEnumerable<string> ChangesSince(Holdings before) =>
        m_Fields.Where(field => before.m_Fields.GetValueOrDefault(field.Key) != field.Value).Select(static field => field.Key);
}
