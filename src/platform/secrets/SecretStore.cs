using System.Security.Cryptography;
using System.Threading;
using Engine;
using Norvo.Core.JsonUtil;
using Norvo.Core.Util;

namespace Norvo.Core;

/// <summary>The one home of everything secret: texts under exact keys, in an encrypted file of the data folder. Any
/// thread may ask; a change waits for the disk.</summary>
public sealed class SecretStore
{
    private readonly Lock access = new();
    private readonly Dictionary<string, object?> values = [];

    /// <summary>Null when secrets live only as long as the program.</summary>
    private readonly SafeFile? file;

    private readonly SafeFile? lockKeyFile;

    /// <summary>Made with the first secret.</summary>
    private byte[]? lockKey;

    private bool isStored = true;

    /// <param name="folder">Null for secrets that live only as long as the program.</param>
    public SecretStore(DataFolder? folder)
    {
        if (folder is null)
            return;
        const string name = "secrets.bin";
        const string lockKeyName = "secrets.key";
        var lockKeyPath = Path.Combine(folder.Path, lockKeyName);
        var keyFile = new SafeFile(folder, lockKeyName);
        try
        {
            if (keyFile.HasGoodCopy(AsLockKey))
                lockKey = keyFile.Read(AsLockKey);
            else if (Path.Exists(lockKeyPath))
                lockKey = ReadLockKey(lockKeyPath);
            else
                SetAside(Path.Combine(folder.Path, name), lockKeyPath);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            EngineConsole.Warn($"Nothing secret is kept beyond this run: {trouble.Message}");
            return;
        }
        lockKeyFile = keyFile;
        file = new(folder, name);
        if (lockKey is not null)
            values = file.Read(Read) ?? values;
    }

    public string? Get(string key)
    {
        lock (access)
            return values.GetValueOrDefault(key) as string;
    }

    /// <summary>False when the text is remembered but can't be stored; the next change tries that again.</summary>
    public bool Set(string key, string text)
    {
        lock (access)
        {
            values[key] = text;
            return Store();
        }
    }

    /// <summary>False when the text may still be on the disk.</summary>
    public bool Delete(string key)
    {
        lock (access)
            return (!values.Remove(key) && isStored) || Store();
    }

    /// <summary>What is no key is never replaced by one: it may be mended, and then opens the player's account.
    /// </summary>
    private static byte[] ReadLockKey(string path) =>
        AsLockKey(File.ReadAllBytes(path)) ?? throw new IOException($"{path} is damaged.");

    private static byte[]? AsLockKey(byte[] content) => content.Length == SealedText.KeySize ? content : null;

    /// <summary>Without their key the old secrets are of no use, until somebody finds it.</summary>
    private static void SetAside(string path, string lockKeyPath)
    {
        if (!File.Exists(path))
            return;
        var newPath = $"{path}.{TimeUtil.CurrentTimestamp()}";
        File.Move(path, newPath);
        EngineConsole.Warn($"The key {lockKeyPath} is missing; the secrets that it opens are kept as {newPath}.");
    }

    private Dictionary<string, object?>? Read(byte[] content) =>
        Json.Deserialize(SealedText.Open(lockKey!, content)) as Dictionary<string, object?>;

    private bool Store()
    {
        isStored = false;
        if (file is null || (lockKey ??= MakeLockKey()) is not { } sealing)
            return false;
        var content = SealedText.Seal(sealing, Json.Serialize(values)!);
        // The second time for the copy beside it: that must not lack a new secret, nor keep a deleted one.
        return isStored = file.Write(content) && file.Write(content);
    }

    private byte[]? MakeLockKey()
    {
        var made = RandomNumberGenerator.GetBytes(SealedText.KeySize);
        // The second time for the copy beside it: without the key the account is lost.
        return lockKeyFile!.Write(made) && lockKeyFile.Write(made) ? made : null;
    }
}
