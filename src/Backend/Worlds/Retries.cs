namespace Backend;

/// <summary>
/// The last answers of each login, for retries. The client gives up after some seconds, when the servers may still be at work or the answer
/// was lost, and the player sends the request again. What it pays for is paid once.
/// </summary>
sealed class Retries
{
    /// <summary>A client only retries its last exchange, which holds fewer.</summary>
    const int c_MostOfALogin = 32;

    readonly List<((uint RoleID, string? Key) Login, string Once, string Answer)> m_Answers = [];

    public string? Find((uint, string?) login, string once) => m_Answers.Find(one => one.Login == login && one.Once == once).Answer;

    /// <summary>Forgets those of the player's earlier logins.</summary>
    public void Keep((uint RoleID, string? Key) login, string once, string answer)
    {
        m_Answers.RemoveAll(one => one.Login.RoleID == login.RoleID && one.Login.Key != login.Key);
        m_Answers.Add((login, once, answer));
        if (m_Answers.Count(one => one.Login == login) > c_MostOfALogin) m_Answers.RemoveAt(m_Answers.FindIndex(one => one.Login == login));
    }
}
