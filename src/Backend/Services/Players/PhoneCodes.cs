using System.Globalization;
using System.Security.Cryptography;
using Game;

namespace Backend;

/// <summary>The codes by which a player shows that a phone is theirs.</summary>
sealed class PhoneCodes
{
    const int c_Seconds = 10 * UtcTimeStamp.MINUTESECOND;
    const int c_Tries = 5;

    readonly Dictionary<string, (string Code, int Until, int Wrong)> m_Sent = [];

    /// <summary>The text message with a new code, which is still to be delivered.</summary>
    public string Write(string? phone)
    {
        string code = RandomNumberGenerator.GetInt32(1000, 10000).ToString(CultureInfo.InvariantCulture);
        m_Sent[Valid(phone)] = (code, UtcTimeStamp.LocalNow() + c_Seconds, 0);
        return $"验证码 {code}，请不要告诉别人";
    }

    /// <summary>Refuses unless this code was sent to this phone, a short while ago and not guessed at too often.</summary>
    public void Check(string? phone, string? code)
    {
        if (!m_Sent.TryGetValue(Valid(phone), out var sent) || UtcTimeStamp.LocalNow() > sent.Until || sent.Wrong >= c_Tries)
            throw new Refusal(Problem.WrongCode, "请先获取一个新的验证码");
        if (code == sent.Code) return;
        m_Sent[phone!] = sent with { Wrong = sent.Wrong + 1 };
        throw new Refusal(Problem.WrongCode, "验证码不对，再看一眼");
    }

    static string Valid(string? phone) => phone is { Length: >= 6 and <= 20 } && phone.All(char.IsAsciiDigit) ? phone : throw new Refusal(Problem.Unreadable);
}
